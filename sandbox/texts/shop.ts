/*
 * Supplies the French and Dutch wording of the shop pages: places with their dated articles and
 * filters, and products with their detail, price and list views. Each constant is a tree whose
 * branches follow the screens, and the two trees have the same keys, so one path serves both
 * languages. The trees share the path shop.error with shop-messages.ts, where other keys hang
 * below it. Joining the two files for one language therefore has to go level by level, since a
 * plain spread would let one shop branch replace the other.
 */
import { Texts } from '../texts';

/**
 * The keys under article.type are the lower-case forms of the article kinds in world/articles.ts,
 * such as ebillet_cinema for EBILLET_CINEMA, so a new kind needs a key here and in the Dutch tree.
 * Placeholder names are exact and not uniform: maxAvailable, startAt and endAt beside family_name
 * and cart_quantity. Several sentences contain bold tags and only look right where the text is
 * rendered as HTML. The French validity sentence ends in “jusqu’en”, which fits a month or a year,
 * as in “jusqu’en mars 2030”, but not a full date with its day.
 */
export const fr: Texts = {
  VENSA: { page: { place: { cta: { addToCart: 'Ajouter au panier' } } } },
  place: {
    place_detail: {
      article: {
        conditions: 'Conditions',
        date: 'Valable du {{startAt}} au {{endAt}}',
        header: {
          discount_price: 'Votre prix',
          discount_rate: 'Votre avantage',
          original_price: 'Prix public',
          quantity: 'Quantité',
        },
        type: {
          assurance: 'Assurance',
          ebillet_cinema: 'Billet de cinéma',
          ebillet_vensa: 'Billet électronique',
          rechargement: 'Rechargement',
          skipass: 'Forfait de ski',
        },
      },
      filter: {
        ski: {
          date: {
            information: 'Ces billets sont valables un seul jour : celui que vous choisissez.',
            label: 'Quel jour venez-vous ?',
          },
          dates: { label: 'Quand venez-vous ?' },
          results: { submit: 'Voir les prix' },
        },
      },
    },
    place_item: { cta: 'Découvrir', state: { closed: 'Fermé', opened: 'Ouvert' } },
    place_list: {
      search_bar: { placeholder: 'Chercher dans cette famille' },
    },
  },
  product: {
    cart_navigation: {
      cta: {
        add_to_cart_go_to_cart: 'Voir mon panier',
        add_to_cart_keep_shopping: 'Continuer mes achats',
        add_to_cart_success_title: 'C’est dans votre panier',
      },
    },
    detail: {
      add_to_cart: 'Ajouter au panier',
      amountVariable: {
        error: {
          invalid: 'Choisissez un montant entre <b>{{min}} €</b> et <b>{{max}} €</b>.',
          pattern: 'Écrivez un montant <b>sans virgule</b>, en chiffres.',
        },
        minMax: 'Vous choisissez le montant, de <b>{{min}} €</b> à <b>{{max}} €</b>.',
        submit: 'Choisir ce montant',
      },
      description: 'Description',
      discount: { total: 'Vous économisez', unit: 'Économie par pièce' },
      eticket: { type: 'Billet électronique' },
      max_available: 'Maximum <b>{{maxAvailable}}</b> par commande',
      no_validity: 'Sans date limite',
      other_offers: 'Autres billets : {{family_name}}',
      out_of_stock: {
        confirmation: 'C’est noté : nous vous écrivons dès qu’il revient.',
        cta: 'Prévenez-moi',
        label: 'Ce produit est épuisé pour le moment.',
      },
      see_cgv_file: 'Conditions de vente',
      see_sav_file: 'Service après-vente',
      similar_products: 'Autres montants',
      validity: 'Valable jusqu’en <b>{{validity}}</b>',
    },
    badges: { immediate_delivery: 'Livré tout de suite par e-mail' },
    dynamic_price: {
      description:
        'Le prix dépend du jour de votre visite. Choisissez vos dates pour le connaître.',
      map: 'Plan d’accès',
      more_information: 'Plus d’informations',
      no_offers_found: 'Aucun billet pour ces dates. Essayez d’autres jours.',
      view_offers: 'Billets pour {{family_name}}',
    },
    errors: {
      max_cart_quantity:
        'Une commande contient au plus {{limit}} × « {{product_name}} ». Votre panier en contient déjà {{cart_quantity}}.',
    },
    item: {
      cta: 'Voir',
      eticket_sold_out: 'Épuisé',
    },
    list: {
      go_to_family: 'Tout voir',
      title: 'Billetterie et bons',
    },
  },
  shop: { error: { product_notfound: 'Ce produit n’existe pas, ou n’est plus en vente.' } },
};

/**
 * Word order differs from French, which limits what the placeholders may contain. The euro sign
 * stands before the number here and after it in French, so min and max have to be bare numbers:
 * with 10 and 150, minMax reads “van € 10 tot € 150” here and “de 10 € à 150 €” there. A value
 * that already carried the sign would show it twice. In max_cart_quantity, limit is the ceiling
 * for one order and cart_quantity what the cart already holds: 6 and 4 give “hoogstens 6 ×” and
 * “zitten er al 4”.
 */
export const nl: Texts = {
  VENSA: { page: { place: { cta: { addToCart: 'In mijn winkelmandje' } } } },
  place: {
    place_detail: {
      article: {
        conditions: 'Voorwaarden',
        date: 'Geldig van {{startAt}} tot {{endAt}}',
        header: {
          discount_price: 'Uw prijs',
          discount_rate: 'Uw voordeel',
          original_price: 'Gewone prijs',
          quantity: 'Aantal',
        },
        type: {
          assurance: 'Verzekering',
          ebillet_cinema: 'Bioscoopticket',
          ebillet_vensa: 'E-ticket',
          rechargement: 'Herlaadbeurt',
          skipass: 'Skipas',
        },
      },
      filter: {
        ski: {
          date: {
            information: 'Deze tickets zijn één dag geldig: de dag die u kiest.',
            label: 'Welke dag komt u?',
          },
          dates: { label: 'Wanneer komt u?' },
          results: { submit: 'Prijzen bekijken' },
        },
      },
    },
    place_item: { cta: 'Ontdekken', state: { closed: 'Gesloten', opened: 'Open' } },
    place_list: {
      search_bar: { placeholder: 'Zoeken in deze groep' },
    },
  },
  product: {
    cart_navigation: {
      cta: {
        add_to_cart_go_to_cart: 'Naar mijn winkelmandje',
        add_to_cart_keep_shopping: 'Verder winkelen',
        add_to_cart_success_title: 'Het zit in uw winkelmandje',
      },
    },
    detail: {
      add_to_cart: 'In mijn winkelmandje',
      amountVariable: {
        error: {
          invalid: 'Kies een bedrag tussen <b>€ {{min}}</b> en <b>€ {{max}}</b>.',
          pattern: 'Schrijf een bedrag <b>zonder komma</b>, in cijfers.',
        },
        minMax: 'U kiest het bedrag, van <b>€ {{min}}</b> tot <b>€ {{max}}</b>.',
        submit: 'Dit bedrag kiezen',
      },
      description: 'Beschrijving',
      discount: { total: 'U bespaart', unit: 'Besparing per stuk' },
      eticket: { type: 'E-ticket' },
      max_available: 'Hoogstens <b>{{maxAvailable}}</b> per bestelling',
      no_validity: 'Zonder einddatum',
      other_offers: 'Andere tickets: {{family_name}}',
      out_of_stock: {
        confirmation: 'Genoteerd: we schrijven u zodra het er weer is.',
        cta: 'Laat het me weten',
        label: 'Dit product is voorlopig uitverkocht.',
      },
      see_cgv_file: 'Verkoopsvoorwaarden',
      see_sav_file: 'Dienst na verkoop',
      similar_products: 'Andere bedragen',
      validity: 'Geldig tot <b>{{validity}}</b>',
    },
    badges: { immediate_delivery: 'Meteen per e-mail geleverd' },
    dynamic_price: {
      description: 'De prijs hangt af van de dag van uw bezoek. Kies uw data en u kent hem.',
      map: 'Toegangsplan',
      more_information: 'Meer informatie',
      no_offers_found: 'Geen tickets voor deze data. Probeer andere dagen.',
      view_offers: 'Tickets voor {{family_name}}',
    },
    errors: {
      max_cart_quantity:
        'Eén bestelling bevat hoogstens {{limit}} × “{{product_name}}”. In uw winkelmandje zitten er al {{cart_quantity}}.',
    },
    item: {
      cta: 'Bekijken',
      eticket_sold_out: 'Uitverkocht',
    },
    list: {
      go_to_family: 'Alles bekijken',
      title: 'Tickets en bonnen',
    },
  },
  shop: { error: { product_notfound: 'Dit product bestaat niet, of is niet meer te koop.' } },
};
