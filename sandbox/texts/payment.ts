/*
 * Carries the French and Dutch wording for paying: choosing a method, the result of a card
 * payment, the weekly spending limit, and orders paid by transfer or cheque. The cart branch
 * reports a payment as done or failed, while offline_payment speaks of an order that is registered
 * and still waits for its money. Keeping that difference matters, because an offline order is
 * confirmed before anything has been paid.
 */
import { Texts } from '../texts';

/**
 * validate_bill is the cheque variant and validate_transfer the bank transfer one; they share the
 * keys info, infosend, infowarn, title and warning, so one layout can show either. The cheque's
 * infosend ends in a colon because an address is meant to follow it. alert.fail promises that a
 * retry never places the order twice, so the wording holds only as long as repeating the request
 * creates no second order.
 */
export const fr: Texts = {
  cart: {
    payment: {
      method: {
        maestro: 'Toutes les cartes de débit<br />et de crédit belges',
      },
      title: 'Comment payer ?',
    },
    status: {
      cta: { back_to_home: 'Retour à l’accueil' },
      error: 'Le paiement n’a pas abouti',
      success: 'Merci, votre commande est payée',
    },
    'weekly-limit': {
      cta: { ok: 'Compris' },
      title: 'Vous avez atteint le montant que vous pouvez dépenser en une semaine.',
    },
  },
  offline_payment: {
    bank_info: {
      bic: 'BIC',
      iban: 'IBAN',
      name: 'Banque',
    },
    block_access: { go_to_card: 'Par carte', go_to_transfer: 'Par virement' },
    confirm: {
      alert: {
        fail: 'Votre commande n’est pas passée. Réessayez : elle ne sera jamais passée deux fois.',
        success: 'Votre commande est enregistrée.',
      },
      check: 'Chèque',
      date: 'Date',
      ref: 'Numéro de commande',
      title: 'Votre commande est enregistrée',
      transfer: 'Virement',
      type: 'Paiement',
      validate_bill: {
        info: 'Établissez un chèque à l’ordre du bénéficiaire ci-dessous.',
        infosend: 'Écrivez le numéro de commande au dos, et envoyez le chèque à cette adresse :',
        infowarn: 'Nous préparons votre commande dès que le chèque est encaissé.',
        title: 'Envoyez-nous votre chèque',
        warning: 'Votre commande attend ce chèque',
      },
      validate_transfer: {
        info: 'Faites ce virement depuis l’application ou le site de votre banque.',
        infosend:
          'Recopiez la communication telle quelle : c’est à elle que nous reconnaissons votre commande.',
        infowarn:
          'Sans virement dans les <strong>10 jours</strong>, la commande est annulée. Ces informations restent sur le bon de commande, parmi vos commandes.',
        title: 'Il reste à faire le virement',
        warning: 'Votre commande attend ce virement',
      },
    },
    content: {
      card: 'Vous payez sur la page sécurisée de notre partenaire, puis vous revenez ici.',
      transfer:
        'Votre commande est enregistrée tout de suite. Elle part dès que votre virement est arrivé, en général après deux jours ouvrables.',
    },
    cta: { go_home: 'Retour à l’accueil', valid: 'Confirmer ma commande' },
    secure: 'Paiement sécurisé',
  },
};

/**
 * The 10 days before cancellation and the two working days for a transfer are written into the
 * sentences, not passed in, so a new term means editing both languages. In maestro, the hyphen of
 * 'debet-' stands for the shared word 'kaarten' and must stay in front of the <br />. BIC and IBAN
 * are international terms and read the same in both constants.
 */
export const nl: Texts = {
  cart: {
    payment: {
      method: {
        maestro: 'Alle Belgische debet-<br />en kredietkaarten',
      },
      title: 'Hoe betaalt u?',
    },
    status: {
      cta: { back_to_home: 'Terug naar de startpagina' },
      error: 'De betaling is niet gelukt',
      success: 'Bedankt, uw bestelling is betaald',
    },
    'weekly-limit': {
      cta: { ok: 'Begrepen' },
      title: 'U hebt het bedrag bereikt dat u in een week kunt uitgeven.',
    },
  },
  offline_payment: {
    bank_info: {
      bic: 'BIC',
      iban: 'IBAN',
      name: 'Bank',
    },
    block_access: { go_to_card: 'Met de kaart', go_to_transfer: 'Met een overschrijving' },
    confirm: {
      alert: {
        fail: 'Uw bestelling is niet geplaatst. Probeer het opnieuw: ze wordt nooit twee keer geplaatst.',
        success: 'Uw bestelling is genoteerd.',
      },
      check: 'Cheque',
      date: 'Datum',
      ref: 'Bestelnummer',
      title: 'Uw bestelling is genoteerd',
      transfer: 'Overschrijving',
      type: 'Betaling',
      validate_bill: {
        info: 'Schrijf een cheque uit op naam van de begunstigde hieronder.',
        infosend: 'Noteer het bestelnummer op de achterkant en stuur de cheque naar dit adres:',
        infowarn: 'We maken uw bestelling klaar zodra de cheque geïnd is.',
        title: 'Stuur ons uw cheque',
        warning: 'Uw bestelling wacht op deze cheque',
      },
      validate_transfer: {
        info: 'Doe deze overschrijving in de app of op de site van uw bank.',
        infosend: 'Neem de mededeling precies over: daaraan herkennen we uw bestelling.',
        infowarn:
          'Zonder overschrijving binnen <strong>10 dagen</strong> wordt de bestelling geannuleerd. Deze gegevens blijven op de bestelbon staan, bij uw bestellingen.',
        title: 'U moet enkel nog overschrijven',
        warning: 'Uw bestelling wacht op deze overschrijving',
      },
    },
    content: {
      card: 'U betaalt op de beveiligde pagina van onze partner en komt daarna hier terug.',
      transfer:
        'Uw bestelling wordt meteen genoteerd. Ze vertrekt zodra uw overschrijving er is, meestal na twee werkdagen.',
    },
    cta: { go_home: 'Terug naar de startpagina', valid: 'Mijn bestelling bevestigen' },
    secure: 'Veilig betalen',
  },
};
