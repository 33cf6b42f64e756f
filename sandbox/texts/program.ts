/*
 * Holds the French and Dutch copy of the page that presents the club: the two cards and their
 * benefits, the ways to use an offer, the app, and the insurances that count towards the better
 * card. The texts are grouped by page block, and numbered keys tie together items that belong side
 * by side. Several figures and rules are part of the prose, so a change in the programme means
 * editing both constants. Some values contain <strong> or <br> and need rendering as HTML.
 */
import { Texts } from '../texts';

/**
 * Within a card, textNN is the benefit and popUpNN its explanation, so the numbers must stay
 * paired. basic goes from 01 to 03 and 04 with no 02, and a loop that counts upwards would find
 * undefined there; diamond has 01 to 04, plus an unnumbered text that has no pop-up. offerInfo
 * announces three ways and lists description01 to description03, so adding a fourth also means
 * changing the subtitle. header.link is a file name that differs by language, and header.text
 * describes that brochure as four pages long.
 */
export const fr: Texts = {
  program: {
    header: {
      title: 'Assuré chez Odalie ?<br>Profitez-en tous les jours.',
      subtitle:
        'Des réductions au cinéma, au magasin et en vacances : c’est notre façon de vous dire merci.',
      text: 'Tout le club en quatre pages :',
      text_link: 'lire la brochure',
      link: 'club-odalie-fr.pdf',
    },
    listAvantage: {
      title: 'Deux cartes, et l’une d’elles est la vôtre',
      basic: {
        subtitle: 'Carte Basic',
        text01: 'Des réductions chez <strong>plus de 200 partenaires</strong>',
        popUp01:
          'Au magasin, vous montrez votre carte. En ligne, vous recevez un code. Chaque offre dit comment faire.',
        text03: 'Des billets et des cartes cadeaux <strong>moins chers</strong>',
        popUp03:
          'Cinémas, parcs, musées, supermarchés : commandez dans la boutique du club, les billets arrivent dans votre compte.',
        text04: 'Votre courtier <strong>à portée de main</strong>',
        popUp04:
          'Ses coordonnées se trouvent en haut de chaque page. Il vous aide aussi pour votre carte.',
      },
      diamond: {
        subtitle: 'Carte Diamond',
        text: 'Tous les avantages de la carte Basic',
        picto: '+',
        text01: 'Des offres <strong>rien que pour vous</strong>',
        popUp01: 'Chaque mois, une dizaine de partenaires font un geste de plus pour cette carte.',
        text02: 'La livraison <strong>gratuite</strong> de vos cartes cadeaux',
        popUp02: 'Partout en Belgique, dès la première carte.',
        text03: 'Une invitation <strong>chaque année</strong>',
        popUp03:
          'Une avant-première, une visite de musée le soir, un match : vous choisissez, et vous venez à deux.',
        text04: 'Un dépannage, <strong>même devant chez vous</strong>',
        popUp04:
          'Une fois par an, pour votre voiture ou votre vélo. Le numéro est au dos de la carte.',
      },
    },
    offerInfo: {
      title: 'Comment en profiter ?',
      subtitle: 'Il y a trois façons. Chaque offre vous dit laquelle est la sienne.',
      description01: '<strong>Montrez votre carte</strong><br>à la caisse du magasin.',
      description02: '<strong>Copiez votre code</strong><br>et collez-le dans le panier en ligne.',
      description03: '<strong>Achetez moins cher</strong><br>dans la boutique du club.',
    },
    blocApp: {
      title: 'Votre carte dans votre poche',
      description:
        'L’application trouve les offres autour de vous et garde vos billets sous la main, même sans réseau.',
    },
    listProgram: {
      title: 'Chaque assurance compte',
      subtitle: 'Avec trois d’entre elles, votre carte devient Diamond.',
      description: 'Voici celles que votre courtier peut vous proposer chez Odalie.',
      objet01: 'Responsabilité civile auto',
      objet02: 'Omnium auto',
      objet03: 'Mini-omnium auto',
      objet04: 'Moto et scooter',
      objet05: 'Habitation',
      objet06: 'Immeuble',
      objet07: 'Objets de valeur',
      objet08: 'Familiale',
      objet09: 'Protection juridique auto',
      objet10: 'Protection juridique familiale',
      objet11: 'Hospitalisation',
      objet12: 'Revenu garanti',
      objet13: 'Assistance voyage',
      explication:
        'Deux voitures assurées comptent pour une assurance. Un doute ? Votre courtier sait où vous en êtes.',
    },
    didYouKnow: {
      title: 'Le saviez-vous ?',
      description:
        'Odalie soutient aussi neuf associations belges, de la recherche sur le cancer au nettoyage des plages.',
      cta: 'Visiter le coin solidaire',
    },
  },
};

/**
 * The objet numbers identify an insurance across languages: objet05 is 'Habitation' in French and
 * 'Woning' here, so reordering one list alone would mismatch them. The subtitle and explication
 * together state the counting rule: three insurances give the Diamond card, but two insured cars
 * count as one. Two cars and a home therefore make two, and one more is needed. The <strong> part
 * may move with Dutch word order, as in text03 of basic, where it opens the sentence. Figures such
 * as 200 partners and nine associations must match the French.
 */
export const nl: Texts = {
  program: {
    header: {
      title: 'Verzekerd bij Odalie?<br>Geniet ervan, elke dag.',
      subtitle: 'Korting in de bioscoop, in de winkel en op vakantie: zo zeggen wij dankjewel.',
      text: 'De club in vier bladzijden:',
      text_link: 'lees de brochure',
      link: 'club-odalie-nl.pdf',
    },
    listAvantage: {
      title: 'Twee kaarten, en één ervan is van u',
      basic: {
        subtitle: 'Basic-kaart',
        text01: 'Korting bij <strong>meer dan 200 partners</strong>',
        popUp01:
          'In de winkel toont u uw kaart. Online krijgt u een code. Bij elke aanbieding staat hoe het werkt.',
        text03: '<strong>Goedkopere</strong> tickets en cadeaukaarten',
        popUp03:
          'Bioscopen, parken, musea, supermarkten: bestel in de winkel van de club, de tickets komen in uw account.',
        text04: 'Uw makelaar <strong>altijd dichtbij</strong>',
        popUp04: 'Zijn gegevens staan boven aan elke pagina. Hij helpt u ook met uw kaart.',
      },
      diamond: {
        subtitle: 'Diamond-kaart',
        text: 'Alle voordelen van de Basic-kaart',
        picto: '+',
        text01: 'Aanbiedingen <strong>alleen voor u</strong>',
        popUp01: 'Elke maand doen een tiental partners iets extra’s voor deze kaart.',
        text02: '<strong>Gratis</strong> levering van uw cadeaukaarten',
        popUp02: 'Overal in België, vanaf de eerste kaart.',
        text03: '<strong>Elk jaar</strong> een uitnodiging',
        popUp03:
          'Een avant-première, een museum bij avond, een match: u kiest, en u komt met twee.',
        text04: 'Pechhulp, <strong>ook voor uw deur</strong>',
        popUp04:
          'Eén keer per jaar, voor uw auto of uw fiets. Het nummer staat op de achterkant van de kaart.',
      },
    },
    offerInfo: {
      title: 'Hoe geniet u ervan?',
      subtitle: 'Er zijn drie manieren. Bij elke aanbieding staat welke de hare is.',
      description01: '<strong>Toon uw kaart</strong><br>aan de kassa van de winkel.',
      description02: '<strong>Kopieer uw code</strong><br>en plak ze in het onlinemandje.',
      description03: '<strong>Koop goedkoper</strong><br>in de winkel van de club.',
    },
    blocApp: {
      title: 'Uw kaart op zak',
      description:
        'De app vindt de aanbiedingen om u heen en houdt uw tickets bij de hand, ook zonder netwerk.',
    },
    listProgram: {
      title: 'Elke verzekering telt',
      subtitle: 'Met drie ervan krijgt u de Diamond-kaart.',
      description: 'Deze kan uw makelaar u bij Odalie voorstellen.',
      objet01: 'BA auto',
      objet02: 'Omnium auto',
      objet03: 'Mini-omnium auto',
      objet04: 'Moto en scooter',
      objet05: 'Woning',
      objet06: 'Gebouw',
      objet07: 'Waardevolle voorwerpen',
      objet08: 'Familiale',
      objet09: 'Rechtsbijstand auto',
      objet10: 'Rechtsbijstand gezin',
      objet11: 'Hospitalisatie',
      objet12: 'Gewaarborgd inkomen',
      objet13: 'Reisbijstand',
      explication:
        'Twee verzekerde auto’s tellen als één verzekering. Twijfelt u? Uw makelaar weet hoe ver u staat.',
    },
    didYouKnow: {
      title: 'Wist u dat?',
      description:
        'Odalie steunt ook negen Belgische verenigingen, van kankeronderzoek tot het schoonmaken van stranden.',
      cta: 'Naar het goede doel',
    },
  },
};
