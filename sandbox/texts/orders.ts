/*
 * Holds the wording of the order list and the order detail page in French and Dutch, along with
 * the country names and forms of address that sit under other roots. There is no logic: fr and nl
 * are plain constants with the same key tree, so one path picks the same text in either language.
 * For example, orders.detail.cta.download_invoice is 'Facture' in fr and 'Factuur' in nl. A key
 * renamed or added in one constant therefore has to change in the other too.
 */
import { Texts } from '../texts';

/**
 * The two retailers groups share the same header keys but not the same words: articles reads
 * 'Article' for quvo_dedodizu and 'Billet' for vensa, while 'Billet' heads the download column of
 * the first group. Choose a heading by group and key, not by its text. The apostrophes are
 * typographic (’); a straight one would end the single-quoted string early.
 */
export const fr: Texts = {
  cart: {
    detail: {
      cart_details: {
        country: { be: 'Belgique', fr: 'France', lu: 'Luxembourg', nl: 'Pays-Bas' },
      },
    },
  },
  orders: {
    detail: {
      cta: {
        download_eticket: 'Billet',
        download_invoice: 'Facture',
        download_purchase_order: 'Bon de commande',
        is_awaiting: 'Nous attendons votre virement.',
        is_awaiting_order: 'Nous préparons votre commande.',
        is_cancelled: 'Annulé : le virement n’est pas arrivé.',
      },
      sections: {
        billing_address: { title: 'Adresse de facturation' },
        delivery_address: { title: 'Adresse de livraison' },
        price: {
          title: 'Montant',
          values: {
            delivery_fee: 'Livraison',
            management_fee: 'Frais de gestion',
            total_discount: 'Vous avez économisé',
            total_order: 'Total',
            total_price_products: 'Articles',
          },
        },
        retailers: {
          quvo_dedodizu: {
            headers: {
              articles: 'Article',
              download: 'Billet',
              price: 'Prix',
              quantity: 'Quantité',
            },
            title: 'Vos achats',
          },
          vensa: {
            headers: {
              articles: 'Billet',
              download: 'À télécharger',
              price: 'Prix',
              quantity: 'Quantité',
            },
            title: 'Vos billets',
          },
        },
      },
    },
    list: {
      cta: { see_detail: 'Voir le détail' },
      empty: 'Vous n’avez encore rien commandé',
      reference: 'Commande',
      status: { offline_awaiting: 'Virement attendu', offline_cancelled: 'Annulée' },
      total_savings: 'Depuis vos débuts au Club, vous avez économisé',
      total_savings_subtitle: 'sur vos achats dans nos boutiques',
    },
  },
  'personal-information': { form: { civility: { female: 'Madame', male: 'Monsieur' } } },
};

/**
 * The keys fr and nl inside country are countries, not languages, so this Dutch object still needs
 * an entry for each of the four. total_savings ends on its verb and total_savings_subtitle carries
 * on the phrase, so the two must be translated as a pair. is_cancelled gives a missing transfer as
 * the reason, which makes it fit only that kind of cancellation.
 */
export const nl: Texts = {
  cart: {
    detail: {
      cart_details: {
        country: { be: 'België', fr: 'Frankrijk', lu: 'Luxemburg', nl: 'Nederland' },
      },
    },
  },
  orders: {
    detail: {
      cta: {
        download_eticket: 'Ticket',
        download_invoice: 'Factuur',
        download_purchase_order: 'Bestelbon',
        is_awaiting: 'We wachten op uw overschrijving.',
        is_awaiting_order: 'We maken uw bestelling klaar.',
        is_cancelled: 'Geannuleerd: de overschrijving kwam niet aan.',
      },
      sections: {
        billing_address: { title: 'Facturatieadres' },
        delivery_address: { title: 'Leveringsadres' },
        price: {
          title: 'Bedrag',
          values: {
            delivery_fee: 'Levering',
            management_fee: 'Beheerskosten',
            total_discount: 'U hebt bespaard',
            total_order: 'Totaal',
            total_price_products: 'Artikelen',
          },
        },
        retailers: {
          quvo_dedodizu: {
            headers: {
              articles: 'Artikel',
              download: 'Ticket',
              price: 'Prijs',
              quantity: 'Aantal',
            },
            title: 'Uw aankopen',
          },
          vensa: {
            headers: {
              articles: 'Ticket',
              download: 'Downloaden',
              price: 'Prijs',
              quantity: 'Aantal',
            },
            title: 'Uw tickets',
          },
        },
      },
    },
    list: {
      cta: { see_detail: 'Details bekijken' },
      empty: 'U hebt nog niets besteld',
      reference: 'Bestelling',
      status: { offline_awaiting: 'Overschrijving verwacht', offline_cancelled: 'Geannuleerd' },
      total_savings: 'Sinds u lid bent van de Club, bespaarde u',
      total_savings_subtitle: 'op uw aankopen in onze shops',
    },
  },
  'personal-information': { form: { civility: { female: 'Mevrouw', male: 'De heer' } } },
};
