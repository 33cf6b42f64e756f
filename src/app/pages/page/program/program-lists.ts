/**
 * Static content for a programme page: two card panels with their benefits, a list of insurances
 * and a list of ways to use an offer. The entries hold text keys and asset paths, so a change of
 * wording belongs in the text catalogue and not here. Only the panels are typed by this interface,
 * which makes the compiler reject a wrapper class other than the two known ones; the other two
 * lists take their types from their literals. Rows carry no id, and objet09 and objet10 share one
 * icon, so a row is told apart by its title and not by its icon.
 */
export interface AdvantagePanel {
  /** Keys of the text catalogue */
  readonly title: string;
  /**
   * Path of an image from the site root, not a text key like its neighbours.
   */
  readonly icon: string;
  /** CSS class of the panel */
  readonly wrapperBlock: 'basic' | 'diamond';
  /**
   * Only the diamond panel sets this and picto, so a reader of the list has to cope with undefined
   * for the basic one.
   */
  readonly text?: string;
  /**
   * Holds a text key in the one entry that sets it, unlike icon, which holds an image path.
   */
  readonly picto?: string;
  /**
   * Each text is paired with the pop-up of the same number. Don't work the number out from the
   * position: the basic list runs 01, 03, 04, so its second item is text03 with popUp03.
   */
  readonly list: readonly { readonly text: string; readonly pop_up: string }[];
}

/** The benefits of both cards. */
export const programs: readonly AdvantagePanel[] = [
  {
    title: 'ZELBO.program.listAvantage.basic.subtitle',
    icon: '/assets/img/picto_medaille.svg',
    wrapperBlock: 'basic',
    list: [
      {
        text: 'ZELBO.program.listAvantage.basic.text01',
        pop_up: 'ZELBO.program.listAvantage.basic.popUp01',
      },
      {
        text: 'ZELBO.program.listAvantage.basic.text03',
        pop_up: 'ZELBO.program.listAvantage.basic.popUp03',
      },
      {
        text: 'ZELBO.program.listAvantage.basic.text04',
        pop_up: 'ZELBO.program.listAvantage.basic.popUp04',
      },
    ],
  },
  {
    title: 'ZELBO.program.listAvantage.diamond.subtitle',
    icon: '/assets/img/picto_diamond.svg',
    wrapperBlock: 'diamond',
    text: 'ZELBO.program.listAvantage.diamond.text',
    picto: 'ZELBO.program.listAvantage.diamond.picto',
    list: [
      {
        text: 'ZELBO.program.listAvantage.diamond.text01',
        pop_up: 'ZELBO.program.listAvantage.diamond.popUp01',
      },
      {
        text: 'ZELBO.program.listAvantage.diamond.text02',
        pop_up: 'ZELBO.program.listAvantage.diamond.popUp02',
      },
      {
        text: 'ZELBO.program.listAvantage.diamond.text03',
        pop_up: 'ZELBO.program.listAvantage.diamond.popUp03',
      },
      {
        text: 'ZELBO.program.listAvantage.diamond.text04',
        pop_up: 'ZELBO.program.listAvantage.diamond.popUp04',
      },
    ],
  },
];

/** The insurances that entitle a member to a card. */
export const services = [
  { title: 'ZELBO.program.listProgram.objet01', icon: '/assets/img/picto_rc-auto.svg' },
  { title: 'ZELBO.program.listProgram.objet02', icon: '/assets/img/picto_voiture.svg' },
  { title: 'ZELBO.program.listProgram.objet03', icon: '/assets/img/picto_mini-omnium-auto.svg' },
  { title: 'ZELBO.program.listProgram.objet04', icon: '/assets/img/picto_moto.svg' },
  { title: 'ZELBO.program.listProgram.objet05', icon: '/assets/img/picto_home.svg' },
  { title: 'ZELBO.program.listProgram.objet06', icon: '/assets/img/picto_immeuble.svg' },
  { title: 'ZELBO.program.listProgram.objet07', icon: '/assets/img/picto_camera.svg' },
  { title: 'ZELBO.program.listProgram.objet08', icon: '/assets/img/picto_familly.svg' },
  { title: 'ZELBO.program.listProgram.objet09', icon: '/assets/img/picto_justice-balance.svg' },
  { title: 'ZELBO.program.listProgram.objet10', icon: '/assets/img/picto_justice-balance.svg' },
  { title: 'ZELBO.program.listProgram.objet11', icon: '/assets/img/picto_heart.svg' },
  { title: 'ZELBO.program.listProgram.objet12', icon: '/assets/img/picto_chaise-roulante.svg' },
  { title: 'ZELBO.program.listProgram.objet13', icon: '/assets/img/picto_avion.svg' },
];

/** The three ways to use an offer. */
export const offers = [
  {
    icon: '/assets/img/picto_carte.svg',
    alt: 'carte',
    text: 'ZELBO.program.offerInfo.description01',
  },
  {
    icon: '/assets/img/picto_reduction.svg',
    alt: 'reduction',
    text: 'ZELBO.program.offerInfo.description02',
  },
  {
    icon: '/assets/img/picto_web-shop.svg',
    alt: 'shop web',
    text: 'ZELBO.program.offerInfo.description03',
  },
];
