/** Codes of the tracker. Each value equals its name. */
export enum TrackingTags {
  // Registration
  Regis_0 = 'Regis_0',
  Regis_1 = 'Regis_1',
  Regis_2 = 'Regis_2',
  Regis_4 = 'Regis_4',
  Regis_41 = 'Regis_41',
  Regis_42 = 'Regis_42',
  Regis_43 = 'Regis_43',
  Regis_5 = 'Regis_5',
  Regis_7 = 'Regis_7',
  Regis_12 = 'Regis_12',
  // Sign-in
  autologin = 'autologin',
  autologin_failure = 'autologin_failure',
  Login_4 = 'Login_4',
  // Navigation
  Nav_5 = 'Nav_5',
  Nav_6 = 'Nav_6',
  Nav_7 = 'Nav_7',
  Nav_8 = 'Nav_8',
  Nav_9 = 'Nav_9',
  Nav_10 = 'Nav_10',
  Nav_100 = 'Nav_100',
  Nav_11 = 'Nav_11',
  Nav_12 = 'Nav_12',
  Nav_13 = 'Nav_13',
  Nav_14 = 'Nav_14',
  Nav_15 = 'Nav_15',
  Nav_16 = 'Nav_16',
  Nav_17 = 'Nav_17',
  Nav_18 = 'Nav_18',
  Nav_19 = 'Nav_19',
  Nav_20 = 'Nav_20',
  Nav_21 = 'Nav_21',
  Nav_22 = 'Nav_22',
  Nav_23 = 'Nav_23',
  Nav_ext = 'Nav_ext',
  Nav_24 = 'Nav_24',
  Nav_244 = 'Nav_244',
  Nav_25 = 'Nav_25',
  Nav_255 = 'Nav_255',
  Nav_26 = 'Nav_26',
  Nav_27 = 'Nav_27',
  Nav_28 = 'Nav_28',
  Nav_29 = 'Nav_29',
  Nav_30 = 'Nav_30',
  Nav_31 = 'Nav_31',
  Nav_32 = 'Nav_32',
  Nav_33 = 'Nav_33',
  Nav_legal = 'Nav_legal',
  Nav_optin = 'Nav_optin',
  Nav_print = 'Nav_print',
  Nav_notif = 'Nav_notif',
  Nav_covering = 'Nav_covering',
  Nav_event_modal = 'Nav_event_modal',
  // Search
  Search_A = 'Search_A',
  Search_Autocomplete = 'Search_Autocomplete',
  Search_SL = 'Search_SL',
  Srch_1 = 'Srch_1',
  Srch_2 = 'Srch_2',
  Srch_3 = 'Srch_3',
  // Main shop
  CartMove = 'CartMove',
  Shop_1 = 'Shop_1',
  Shop_4 = 'Shop_4',
  Shop_5 = 'Shop_5',
  Shop_6 = 'Shop_6',
  // Ticket shop
  Vensa_0 = 'Vensa_0',
  CartValidVensa = 'CartValidVensa',
  CartMoveVensa = 'CartMoveVensa',
  Vensa_1 = 'Vensa_1',
  Vensa_2 = 'Vensa_2',
  // Store locator
  Storeloc_1 = 'Storeloc_1',
  Storeloc_2 = 'Storeloc_2',
  Storeloc_3 = 'Storeloc_3',
  // Campaign
  SmsCampaign = 'SmsCampaign',
  // Reward points
  Reward_1 = 'Reward_1',
  Reward_2 = 'Reward_2',
  // Newsletter unsubscription
  Unsubscribe_page = 'Unsubscribe_page',
  Unsubscribe_action = 'Unsubscribe_action',
}

/** Codes that the tracker accepts although the list above lacks them. */
export type LiteralTrackingTag =
  'Search_Catalog' | 'Nav_view_more' | 'Scroll_Top' | 'Nav_savings' | 'Regis_10';

/** Passed on as received */
export type TrackerSessionId = string | number;

/** A usage event. */
export interface EventTrack {
  tagId: `${TrackingTags}` | LiteralTrackingTag;
  /** Subject of the event: a partner id, a page, a step */
  kValue?: string | number | null;
  value?: unknown;
  sourceCampaign?: string;
}
