/*
 * Provides the short French and Dutch labels around a partner tile: offer link, badges, favourite
 * button and discount wording, under matching keys in both constants.
 */
import { Texts } from '../texts';

/**
 * prefix opens a discount phrase and txtvensa closes one, so neither reads as a full sentence
 * alone.
 */
export const fr: Texts = {
  'home-connected': { modules: { month_selection: { txtvensa: 'de réduction' } } },
  partner: {
    list_partners: {
      classic: 'Voir l’offre',
      empty: 'Aucun partenaire ici pour le moment.',
      picto: { flash: 'Offre éclair', new: 'Nouveau' },
    },
  },
  'partner-detail': {
    favorite: { add: 'Ajouter à mes favoris', remove: 'Retirer de mes favoris' },
    offer: { prefix: 'Jusqu’à' },
  },
};

/**
 * 'Tot' must stay in front of its value.
 */
export const nl: Texts = {
  'home-connected': { modules: { month_selection: { txtvensa: 'korting' } } },
  partner: {
    list_partners: {
      classic: 'Naar de aanbieding',
      empty: 'Hier zijn nu nog geen partners.',
      picto: { flash: 'Flitsactie', new: 'Nieuw' },
    },
  },
  'partner-detail': {
    favorite: { add: 'Bij mijn favorieten', remove: 'Uit mijn favorieten' },
    offer: { prefix: 'Tot' },
  },
};
