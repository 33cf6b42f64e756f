/*
 * Keeps French and Dutch wording for scattered parts of a catalogue, from breadcrumbs and cart
 * fields to account errors. Many branches lead to a single sentence, because each part of a key
 * path is its own nested object: user.already.exist.error takes four steps. Some top-level keys
 * also occur elsewhere, such as account in header.ts and cookies_disclaimer in consent.ts, so a
 * shallow merge with those files would replace whole branches.
 */
import { Texts } from '../texts';

/** Texts of a real programme's catalogue that no page of this site shows. */
export const fr: Texts = {
  account: { cta: { back: 'Retour à mon compte' } },
  breadcrumb: {
    csrRewardPoints: 'Projet solidaire',
    family: 'Famille',
    partnerDetail: 'Partenaire',
    placeDetail: 'Lieu',
    selection: 'Sélection',
  },
  cart: {
    personalization: {
      form: { insurance: { title: 'Assurance' }, sessionStart: { label: 'Date de la séance' } },
      header: { keycard: 'Numéro de la carte' },
    },
  },
  category: { modules: { storeloc: { content: 'Trouvez les partenaires près de chez vous.' } } },
  cookies_disclaimer: { modal: { required: 'Toujours actifs' } },
  program: { listAvantage: { serial: 'Numéro de série' } },
  survey: { question: { cta: { thanks_end_survey: 'Merci pour vos réponses !' } } },
  user: {
    already: { exist: { error: 'Un compte existe déjà pour cette personne.' } },
    circuit: { breaker: { sso: { exception: 'La connexion par votre compte ne répond pas.' } } },
  },
};

/**
 * The nesting has to match fr level by level: moving exception out of circuit.breaker.sso, for
 * example, would leave that path undefined in Dutch while it still works in French. Keys such as
 * listAvantage are identifiers and stay untranslated.
 */
export const nl: Texts = {
  account: { cta: { back: 'Terug naar mijn account' } },
  breadcrumb: {
    csrRewardPoints: 'Solidair project',
    family: 'Familie',
    partnerDetail: 'Partner',
    placeDetail: 'Plaats',
    selection: 'Selectie',
  },
  cart: {
    personalization: {
      form: { insurance: { title: 'Verzekering' }, sessionStart: { label: 'Datum van de sessie' } },
      header: { keycard: 'Kaartnummer' },
    },
  },
  category: { modules: { storeloc: { content: 'Vind partners bij u in de buurt.' } } },
  cookies_disclaimer: { modal: { required: 'Altijd actief' } },
  program: { listAvantage: { serial: 'Serienummer' } },
  survey: { question: { cta: { thanks_end_survey: 'Bedankt voor uw antwoorden!' } } },
  user: {
    already: { exist: { error: 'Voor deze persoon bestaat al een account.' } },
    circuit: { breaker: { sso: { exception: 'Aanmelden met uw account lukt nu niet.' } } },
  },
};
