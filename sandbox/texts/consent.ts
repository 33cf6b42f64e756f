/*
 * Holds the cookie consent wording in French and Dutch: a short notice, a first dialog that offers
 * to accept everything or to choose, a second dialog that saves the choices, and titles for three
 * cookie groups. Both objects are plain data with the same tree of keys, so one key path finds the
 * matching sentence in either language. A key added to fr has to be added to nl by hand.
 * not-shown.ts also fills cookies_disclaimer.modal, so combining the two files takes a deep merge;
 * a top-level spread would drop a whole branch.
 */
import { Texts } from '../texts';

/**
 * The text values of quick_modal and modal contain paragraph markup, and the first also a link, so
 * they read properly only where HTML is rendered. The curly ’ in J’accepte matters, since a
 * straight apostrophe would close the single-quoted string. modal.text promises a choice per
 * account and device that lasts thirteen months, so it has to change together with the behaviour
 * it describes.
 */
export const fr: Texts = {
  cookies_disclaimer: {
    text: 'Ce site a besoin de quelques cookies pour fonctionner et pour compter ses visites de façon anonyme. Rien de plus sans votre accord.',
    link_text: 'Tout sur nos cookies',
    accept: 'J’accepte',
    decline: 'Je refuse',
    show_more: 'En savoir plus',
    dismiss: 'Fermer',
    hide_video_text:
      'Cette vidéo attend votre accord : elle s’affiche dès que vous acceptez les cookies facultatifs.',
    quick_modal: {
      title: 'Vos cookies, votre choix',
      text: '<p>Les cookies nécessaires font fonctionner le site. Les autres nous aident à vous proposer des avantages qui vous ressemblent, à afficher les vidéos de nos partenaires et à améliorer nos pages.</p><p>Acceptez-les tous, ou choisissez. Vous pourrez changer d’avis à tout moment. <a href="/fr/cookies">Tout sur nos cookies</a></p>',
      accept: 'Tout accepter',
      choose: 'Choisir',
    },
    modal: {
      title: 'Choisir mes cookies',
      text: '<p>Une fois connecté, vous décidez ici de ce que nous pouvons utiliser. Votre choix vaut pour votre compte sur cet appareil, pendant treize mois, et vous pouvez le changer à tout moment.</p>',
      send: 'Enregistrer mes choix',
    },
  },
  cookies: {
    required: {
      title: 'Cookies nécessaires',
      description:
        'Ils gardent votre session et votre panier, et comptent les visites de façon anonyme. Le site ne fonctionne pas sans eux.',
    },
    optional: {
      title: 'Avantages sur mesure, vidéos et amélioration du site',
      description:
        'Des offres qui vous ressemblent, les vidéos de nos partenaires, des pages plus claires et la mesure de nos annonces.',
    },
    google: {
      title: 'Services de Google',
      description: 'La recherche d’adresses et les mesures d’audience de Google.',
    },
  },
};

/**
 * The link inside quick_modal.text goes to /nl/cookies, not /fr/cookies, so a paragraph copied
 * between languages needs a new path as well as new words. Its label repeats link_text as a
 * separate literal, and rewording one leaves the other as it was.
 */
export const nl: Texts = {
  cookies_disclaimer: {
    text: 'Deze site heeft enkele cookies nodig om te werken en om bezoeken anoniem te tellen. Meer doen we niet zonder uw akkoord.',
    link_text: 'Alles over onze cookies',
    accept: 'Ik ga akkoord',
    decline: 'Ik weiger',
    show_more: 'Meer weten',
    dismiss: 'Sluiten',
    hide_video_text:
      'Deze video wacht op uw akkoord: u ziet hem zodra u de optionele cookies aanvaardt.',
    quick_modal: {
      title: 'Uw cookies, uw keuze',
      text: '<p>De noodzakelijke cookies doen de site werken. De andere helpen ons om u voordelen te tonen die bij u passen, om video’s van onze partners af te spelen en om onze pagina’s te verbeteren.</p><p>Aanvaard ze allemaal, of kies zelf. U kunt altijd van gedachten veranderen. <a href="/nl/cookies">Alles over onze cookies</a></p>',
      accept: 'Alles aanvaarden',
      choose: 'Zelf kiezen',
    },
    modal: {
      title: 'Mijn cookies kiezen',
      text: '<p>Zodra u aangemeld bent, beslist u hier wat we mogen gebruiken. Uw keuze geldt voor uw account op dit toestel, dertien maanden lang, en u kunt ze altijd wijzigen.</p>',
      send: 'Mijn keuze bewaren',
    },
  },
  cookies: {
    required: {
      title: 'Noodzakelijke cookies',
      description:
        'Ze bewaren uw sessie en uw winkelmandje, en tellen bezoeken anoniem. Zonder hen werkt de site niet.',
    },
    optional: {
      title: 'Voordelen op maat, video’s en een betere site',
      description:
        'Aanbiedingen die bij u passen, video’s van onze partners, duidelijkere pagina’s en het meten van onze advertenties.',
    },
    google: {
      title: 'Diensten van Google',
      description: 'Het zoeken van adressen en de bezoekcijfers van Google.',
    },
  },
};
