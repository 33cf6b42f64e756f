/*
 * Gives the French and Dutch wording of a partner's own page: photos, offer conditions, promo
 * codes, access buttons, location search and the membership certificate. The texts are spread over
 * several roots, and partner.partner_detail and 'partner-detail' are two separate branches with
 * different content. A lookup has to use the exact spelling, underscore or hyphen, to reach the
 * right one.
 */
import { Texts } from '../texts';

/**
 * attestation.filename is a file name rather than a sentence, so it needs its .pdf ending and
 * characters that are valid in a file name. Under offer, access.coupon speaks of a general voucher
 * and individual_coupon.coupon of a personal one; swapping them would mislead the member.
 * code_disappears states that the code is shown only during the visit, so it has to change if that
 * behaviour does.
 */
export const fr: Texts = {
  attestation: {
    cta: { download_attestation: 'Télécharger mon attestation' },
    filename: 'attestation-club.pdf',
  },
  partner: {
    partner_detail: {
      'image-gallery': {
        cta: { next: 'Photo suivante', previous: 'Photo précédente' },
      },
      offer: {
        code_disappears:
          'Copiez votre code maintenant : il ne reste affiché que le temps de votre visite.',
        conditions: 'Conditions de l’offre',
        generic_code_no_sharing: 'Ce code est réservé aux membres du Club. Gardez-le pour vous.',
        promo_copied: 'Le code est copié.',
      },
      tabs: { description: 'Présentation', tags: 'Ses labels' },
    },
    storelocator: {
      autocomplete: { empty: 'Aucune adresse ne correspond.' },
      placeholder: { place: 'Ville, rue ou code postal' },
    },
  },
  'partner-detail': {
    location: {
      subtitle: 'Cherchez une adresse pour voir ce qui est près de chez vous.',
      title: 'Où le trouver',
    },
    offer: {
      access: {
        coupon: 'Télécharger le bon',
        download_attestation: 'Mon attestation de membre',
        shop_url_quvo: 'Acheter dans la boutique',
        shop_url_vensa: 'Acheter mes billets',
        showCodePromo: 'Afficher mon code',
        unavailable: 'Bientôt disponible',
        url: 'Aller sur le site',
      },
      individual_coupon: { coupon: 'Télécharger mon bon personnel' },
    },
    phone: { title: 'Téléphone :' },
    website: { title: 'Visiter le site du partenaire' },
  },
  'reward-point': {
    burn: {
      'generic-error': 'Vos points n’ont pas pu être utilisés. Réessayez dans un instant.',
    },
  },
};

/**
 * The certificate's file name is translated as well: 'attest-club.pdf' here,
 * 'attestation-club.pdf' in French, so code should not assume one fixed name. phone.title includes
 * its colon, written without the space that French puts before it; adding another colon when
 * displaying it would double the sign.
 */
export const nl: Texts = {
  attestation: {
    cta: { download_attestation: 'Mijn attest downloaden' },
    filename: 'attest-club.pdf',
  },
  partner: {
    partner_detail: {
      'image-gallery': {
        cta: { next: 'Volgende foto', previous: 'Vorige foto' },
      },
      offer: {
        code_disappears: 'Kopieer uw code nu: ze blijft alleen tijdens uw bezoek staan.',
        conditions: 'Voorwaarden van de aanbieding',
        generic_code_no_sharing: 'Deze code is voor leden van de Club. Deel ze niet.',
        promo_copied: 'De code is gekopieerd.',
      },
      tabs: { description: 'Voorstelling', tags: 'De labels' },
    },
    storelocator: {
      autocomplete: { empty: 'Geen enkel adres komt overeen.' },
      placeholder: { place: 'Stad, straat of postcode' },
    },
  },
  'partner-detail': {
    location: {
      subtitle: 'Zoek een adres om te zien wat er bij u in de buurt is.',
      title: 'Hier vindt u hem',
    },
    offer: {
      access: {
        coupon: 'Bon downloaden',
        download_attestation: 'Mijn lidmaatschapsattest',
        shop_url_quvo: 'Kopen in de winkel',
        shop_url_vensa: 'Mijn tickets kopen',
        showCodePromo: 'Toon mijn code',
        unavailable: 'Binnenkort beschikbaar',
        url: 'Naar de site',
      },
      individual_coupon: { coupon: 'Mijn persoonlijke bon downloaden' },
    },
    phone: { title: 'Telefoon:' },
    website: { title: 'Naar de site van de partner' },
  },
  'reward-point': {
    burn: {
      'generic-error': 'Uw punten konden niet gebruikt worden. Probeer het zo meteen opnieuw.',
    },
  },
};
