/*
 * Holds the French and Dutch wording for completing an order: addresses, delivery, the names on
 * tickets, gift codes and the last check before payment. All but the `forms` branch lies under
 * `cart`, which `cart.ts` fills as well. The two meet deep down: `cart.detail.cart_details` has
 * its title and date there and its country names here. No path occurs in both, but a merge that
 * stops at the first level would lose one side. Names in double braces are values to fill in and
 * must be spelt alike in both languages.
 */
import { Texts } from '../texts';

/**
 * `address.title` and `address.types` are worded to form one phrase: with "de livraison" as
 * `{{type}}`, the title reads "Nouvelle adresse de livraison". With ABC as `{{code}}`, `applied`
 * gives "Code ABC" and `successful_application` gives "Le code ABC est appliqué." The text of
 * `submit_free_cart` promises that trying again never places the order twice, so it is true only
 * while a repeated confirmation has no second effect. `vensa-terms.link` is no wording but the
 * path of the French document, so it has to follow when that file moves. `paragraph_2` beside it
 * contains markup and has to be rendered as HTML.
 */
export const fr: Texts = {
  cart: {
    address: {
      cta: { submit: 'Enregistrer cette adresse' },
      form: {
        address: { label: 'Rue, numéro et boîte', placeholder: 'Rue des Tilleuls 12 bte 3' },
        city: { label: 'Localité', placeholder: 'Namur' },
        civility: { label: 'Civilité', options: { female: 'Madame', male: 'Monsieur' } },
        country: { label: 'Pays', placeholder: '', value: 'Belgique' },
        email: { label: 'Adresse e-mail', placeholder: 'nom@exemple.be' },
        firstname: { label: 'Prénom', placeholder: 'Camille' },
        lastname: { label: 'Nom', placeholder: 'Dubois' },
        phone: { label: 'Téléphone', placeholder: '+32 470 12 34 56' },
        title: { label: 'Nom de cette adresse', placeholder: 'Maison, bureau…' },
        zipcode: { label: 'Code postal', placeholder: '5000' },
      },
      title: 'Nouvelle adresse {{type}}',
      types: { billing: 'de facturation', delivery: 'de livraison' },
    },
    delivery: {
      address: {
        billing: 'Adresse de facturation',
        cta: {
          add: 'Ajouter une adresse',
          delete: 'Supprimer',
          next: 'Continuer',
          use_same: 'Reprendre l’adresse de livraison',
        },
        delivery: 'Adresse de livraison',
      },
      infodelivery:
        'Les bons et les billets électroniques arrivent par e-mail. Les colis partent à cette adresse.',
      legendForm: '* Champs obligatoires',
      summary: {
        fees: {
          delivery: { label: 'Livraison' },
          management: { label: 'Frais de dossier', offered: 'Offerts' },
        },
        total: 'Total',
      },
    },
    detail: {
      cart_details: {
        country: {
          belgium: 'Belgique',
          france: 'France',
          luxembourg: 'Luxembourg',
          netherlands: 'Pays-Bas',
        },
      },
    },
    personalization: {
      form: {
        birthdate: { label: 'Date de naissance' },
        firstname: { label: 'Prénom', placeholder: 'Camille' },
        keycard: {
          label: 'Numéro de la carte à recharger',
          placeholder: '01-1614 7133 5840 5372 1905-6',
        },
        lastname: { label: 'Nom', placeholder: 'Dubois' },
        sessionStart: { parc: { label: 'Premier jour de la visite' } },
        submit: 'Enregistrer ce billet',
      },
      header: { article_name: 'Billet', beneficiary: 'Pour qui ?' },
      subtitle: 'Un nom par billet',
      title: 'Pour qui sont les billets ?',
    },
    summary: {
      cta: {
        free_cart: 'Confirmer ma commande',
        next: 'Passer au paiement',
        see_terms: 'les lire',
      },
      errors: {
        submit_free_cart:
          'Nous n’avons pas pu confirmer votre commande. Réessayez : elle ne sera jamais passée deux fois.',
        unknown_error_gift_code:
          'Nous n’avons pas pu appliquer ce code. Réessayez dans un instant.',
      },
      fees: {
        delivery: { label: 'Livraison' },
        management: { label: 'Frais de dossier' },
      },
      free_cart_modale: {
        action: 'Voir mes commandes',
        content:
          'Vos codes cadeaux couvrent tout : il n’y a rien à payer. La confirmation arrive par e-mail.',
        title: 'Votre commande est confirmée',
      },
      gift_code: {
        applied: 'Code {{code}}',
        cta: 'Appliquer',
        discount_overflow:
          'Vos codes valent plus que cette commande. La différence n’est pas remboursée.',
        field_label: 'Vous avez un code cadeau ?',
        not_cumulative_tooltip:
          'Ce code s’utilise seul. Retirez-le si vous préférez en utiliser d’autres.',
        placeholder: 'Votre code',
        successful_application: 'Le code {{code}} est appliqué.',
      },
      subtitle: 'Vos achats',
      subtotal: 'Sous-total',
      terms: 'J’accepte les conditions de vente',
      title: 'Vérifiez votre commande',
      total: 'À payer',
      total_discount: 'Vous économisez',
    },
    'vensa-terms': {
      link: '/sandbox/documents/retailers/vensa-fr.pdf',
      'link-terms': 'Conditions de la billetterie',
      paragraph_1: 'Une partie de vos billets vient de la billetterie Vensa.',
      paragraph_2: 'Les billets nominatifs ne sont <strong>ni repris ni échangés</strong>.',
    },
  },
  forms: { errors: { pattern: 'Écrivez au moins deux lettres, sans chiffre.' } },
};

/**
 * Here `{{type}}` takes a whole noun: "Nieuw" and "leveringsadres" give "Nieuw leveringsadres".
 * The adjective has no ending because "adres" is neuter, so a type with another gender would not
 * fit the title. `fees` stands under both `delivery.summary` and `summary` with the same labels,
 * and a change to one leaves the other as it was; only the first has an `offered` text. Town and
 * postcode are a local pair, Mechelen with 2800, while the examples for phone and card number show
 * a format and equal the French ones. `forms.errors.pattern` states two conditions, at least two
 * letters and no digits.
 */
export const nl: Texts = {
  cart: {
    address: {
      cta: { submit: 'Dit adres bewaren' },
      form: {
        address: { label: 'Straat, nummer en bus', placeholder: 'Lindelaan 12 bus 3' },
        city: { label: 'Gemeente', placeholder: 'Mechelen' },
        civility: { label: 'Aanspreking', options: { female: 'Mevrouw', male: 'Meneer' } },
        country: { label: 'Land', placeholder: '', value: 'België' },
        email: { label: 'E-mailadres', placeholder: 'naam@voorbeeld.be' },
        firstname: { label: 'Voornaam', placeholder: 'Robin' },
        lastname: { label: 'Naam', placeholder: 'Peeters' },
        phone: { label: 'Telefoon', placeholder: '+32 470 12 34 56' },
        title: { label: 'Naam van dit adres', placeholder: 'Thuis, werk…' },
        zipcode: { label: 'Postcode', placeholder: '2800' },
      },
      title: 'Nieuw {{type}}',
      types: { billing: 'facturatieadres', delivery: 'leveringsadres' },
    },
    delivery: {
      address: {
        billing: 'Facturatieadres',
        cta: {
          add: 'Adres toevoegen',
          delete: 'Verwijderen',
          next: 'Verder',
          use_same: 'Leveringsadres overnemen',
        },
        delivery: 'Leveringsadres',
      },
      infodelivery: 'Bonnen en e-tickets komen per e-mail. Pakjes gaan naar dit adres.',
      legendForm: '* Verplichte velden',
      summary: {
        fees: {
          delivery: { label: 'Levering' },
          management: { label: 'Dossierkosten', offered: 'Gratis' },
        },
        total: 'Totaal',
      },
    },
    detail: {
      cart_details: {
        country: {
          belgium: 'België',
          france: 'Frankrijk',
          luxembourg: 'Luxemburg',
          netherlands: 'Nederland',
        },
      },
    },
    personalization: {
      form: {
        birthdate: { label: 'Geboortedatum' },
        firstname: { label: 'Voornaam', placeholder: 'Robin' },
        keycard: {
          label: 'Nummer van de kaart die u herlaadt',
          placeholder: '01-1614 7133 5840 5372 1905-6',
        },
        lastname: { label: 'Naam', placeholder: 'Peeters' },
        sessionStart: { parc: { label: 'Eerste dag van het bezoek' } },
        submit: 'Dit ticket bewaren',
      },
      header: { article_name: 'Ticket', beneficiary: 'Voor wie?' },
      subtitle: 'Eén naam per ticket',
      title: 'Voor wie zijn de tickets?',
    },
    summary: {
      cta: {
        free_cart: 'Bestelling bevestigen',
        next: 'Naar de betaling',
        see_terms: 'lezen',
      },
      errors: {
        submit_free_cart:
          'We konden uw bestelling niet bevestigen. Probeer opnieuw: ze wordt nooit twee keer geplaatst.',
        unknown_error_gift_code:
          'We konden deze code niet toepassen. Probeer het zo meteen opnieuw.',
      },
      fees: {
        delivery: { label: 'Levering' },
        management: { label: 'Dossierkosten' },
      },
      free_cart_modale: {
        action: 'Mijn bestellingen bekijken',
        content:
          'Uw cadeaucodes dekken alles: u hoeft niets te betalen. De bevestiging komt per e-mail.',
        title: 'Uw bestelling is bevestigd',
      },
      gift_code: {
        applied: 'Code {{code}}',
        cta: 'Toepassen',
        discount_overflow:
          'Uw codes zijn meer waard dan deze bestelling. Het verschil wordt niet terugbetaald.',
        field_label: 'Hebt u een cadeaucode?',
        not_cumulative_tooltip:
          'Deze code werkt alleen. Haal ze weg als u liever andere codes gebruikt.',
        placeholder: 'Uw code',
        successful_application: 'Code {{code}} is toegepast.',
      },
      subtitle: 'Uw aankopen',
      subtotal: 'Subtotaal',
      terms: 'Ik aanvaard de verkoopsvoorwaarden',
      title: 'Kijk uw bestelling na',
      total: 'Te betalen',
      total_discount: 'U bespaart',
    },
    'vensa-terms': {
      link: '/sandbox/documents/retailers/vensa-nl.pdf',
      'link-terms': 'Voorwaarden van de ticketshop',
      paragraph_1: 'Een deel van uw tickets komt van de ticketshop Vensa.',
      paragraph_2: 'Tickets op naam worden <strong>niet teruggenomen of geruild</strong>.',
    },
  },
  forms: { errors: { pattern: 'Schrijf minstens twee letters, zonder cijfers.' } },
};
