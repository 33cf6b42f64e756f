/*
 * Holds the French and Dutch sentences that answer a message code from the cart, payment, gift
 * codes, orders and ticket sales. Both constants are nested objects with the same branches, and a
 * code is the dotted path to its sentence: the refusal 'shop.error.unknown_address' in
 * world/addresses.ts leads through shop and error to unknown_address. That path ties the refusing
 * code to the text, so renaming a key on one side alone leaves the code without its sentence.
 * Nothing is computed here; a name in double braces stays in the sentence until a value is filled
 * in.
 */
import { Texts } from '../texts';

/** Texts for the message codes of the shops. */
export const fr: Texts = {
  shop: {
    error: {
      cart_already_paid: 'Ce panier est déjà commandé. Vous le trouvez parmi vos commandes.',
      cart_unavailable: 'Votre panier est vide, ou contient une offre qui n’est plus valable.',
      incomplete_pack: 'Ce produit se vend par lots complets. Choisissez un autre nombre.',
      inconsistent_delivery_fee:
        'Les frais de livraison ont changé. Vérifiez le nouveau total avant de payer.',
      insufficient_stock: 'Il ne reste plus assez de « {{product}} ». Adaptez votre panier.',
      invalid_address: 'Choisissez une adresse de livraison et une adresse de facturation.',
      invalid_amount: 'Ce montant n’est pas proposé.',
      invalid_total: 'Le montant de votre panier a changé. Vérifiez-le avant de payer.',
      max_product_per_command_reached: 'Une commande ne peut pas en contenir autant.',
      max_weekly_amount_per_user_reached:
        'Vous avez atteint le montant que vous pouvez dépenser en une semaine.',
      min_product_per_command_not_reached: 'Ce produit se vend à partir d’un plus grand nombre.',
      missing_holders: 'Complétez d’abord le nom de chaque participant.',
      no_address_provided: 'Choisissez d’abord une adresse de livraison.',
      not_enough_left: 'Il n’en reste pas autant.',
      offer_expired: 'Cette offre n’est plus valable. Choisissez-en une autre.',
      offline_payment_not_allowed: 'Ce panier ne peut pas être payé par virement.',
      other_days_in_cart:
        'Votre panier contient déjà ce billet pour d’autres jours. Commandez-le d’abord, ou retirez-le.',
      unknown_address: 'Cette adresse n’existe plus.',
      unknown_product: 'Ce produit n’existe plus.',
      unknown_ticket: 'Ce billet n’est plus dans votre panier.',
    },
    success: { delivery_free_of_charge: 'La livraison est gratuite.' },
  },
  gift_code: {
    error: {
      already_applied: 'Ce code est déjà appliqué.',
      expired: 'Ce code n’est plus valable.',
      not_cumulative: 'Ce code ne s’ajoute pas à un autre.',
      unknown: 'Nous ne connaissons pas ce code.',
      used: 'Ce code a déjà servi.',
    },
  },
  order: {
    error: {
      no_ticket: 'Il n’y a pas de billet à télécharger.',
      unknown: 'Cette commande n’existe pas.',
    },
  },
  vensa: {
    cart: {
      article_expired: 'Ce billet n’est plus en vente pour ces jours.',
      max_quantity_reached: 'Votre panier ne peut pas contenir autant de ces billets.',
      no_delivery_selected: 'Choisissez comment recevoir vos billets.',
      other_days_in_cart: 'Votre panier contient déjà ce billet pour d’autres jours.',
      unknown_article: 'Ce billet n’existe plus.',
    },
    error: { unknown_place: 'Ce lieu n’existe plus.' },
  },
};

/**
 * Mirrors the French constant key for key, so a code added to one needs its sentence in the other.
 * The placeholder {{product}} in insufficient_stock must be spelled alike in both, while the
 * quotation marks around it follow the language: « » in French, “ ” here. Some last keys occur on
 * two branches with different wording and cannot share one text: other_days_in_cart under
 * shop.error also says to order or remove the ticket first, the one under vensa.cart just states
 * the conflict. Likewise invalid_address asks for a delivery and a billing address,
 * no_address_provided for a delivery address alone.
 */
export const nl: Texts = {
  shop: {
    error: {
      cart_already_paid: 'Dit winkelmandje is al besteld. U vindt het bij uw bestellingen.',
      cart_unavailable: 'Uw winkelmandje is leeg, of bevat een aanbieding die niet meer geldig is.',
      incomplete_pack: 'Dit product wordt per volledig pak verkocht. Kies een ander aantal.',
      inconsistent_delivery_fee:
        'De leveringskosten zijn veranderd. Kijk het nieuwe totaal na voor u betaalt.',
      insufficient_stock: 'Er is niet genoeg meer van “{{product}}”. Pas uw winkelmandje aan.',
      invalid_address: 'Kies een leveringsadres en een facturatieadres.',
      invalid_amount: 'Dit bedrag wordt niet aangeboden.',
      invalid_total: 'Het bedrag van uw winkelmandje is veranderd. Kijk het na voor u betaalt.',
      max_product_per_command_reached: 'Eén bestelling kan er niet zoveel bevatten.',
      max_weekly_amount_per_user_reached:
        'U hebt het bedrag bereikt dat u in een week kunt uitgeven.',
      min_product_per_command_not_reached:
        'Dit product wordt pas vanaf een groter aantal verkocht.',
      missing_holders: 'Vul eerst de naam van elke deelnemer in.',
      no_address_provided: 'Kies eerst een leveringsadres.',
      not_enough_left: 'Er zijn er niet zoveel meer.',
      offer_expired: 'Deze aanbieding is niet meer geldig. Kies een andere.',
      offline_payment_not_allowed:
        'Dit winkelmandje kan niet met een overschrijving betaald worden.',
      other_days_in_cart:
        'In uw winkelmandje zit dit ticket al voor andere dagen. Bestel het eerst, of haal het eruit.',
      unknown_address: 'Dit adres bestaat niet meer.',
      unknown_product: 'Dit product bestaat niet meer.',
      unknown_ticket: 'Dit ticket zit niet meer in uw winkelmandje.',
    },
    success: { delivery_free_of_charge: 'De levering is gratis.' },
  },
  gift_code: {
    error: {
      already_applied: 'Deze code is al toegepast.',
      expired: 'Deze code is niet meer geldig.',
      not_cumulative: 'Deze code kan niet samen met een andere.',
      unknown: 'We kennen deze code niet.',
      used: 'Deze code is al gebruikt.',
    },
  },
  order: {
    error: {
      no_ticket: 'Er is geen ticket om te downloaden.',
      unknown: 'Deze bestelling bestaat niet.',
    },
  },
  vensa: {
    cart: {
      article_expired: 'Dit ticket wordt niet meer verkocht voor deze dagen.',
      max_quantity_reached: 'Uw winkelmandje kan niet zoveel van deze tickets bevatten.',
      no_delivery_selected: 'Kies hoe u uw tickets ontvangt.',
      other_days_in_cart: 'In uw winkelmandje zit dit ticket al voor andere dagen.',
      unknown_article: 'Dit ticket bestaat niet meer.',
    },
    error: { unknown_place: 'Deze plaats bestaat niet meer.' },
  },
};
