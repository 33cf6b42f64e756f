/**
 * Provides the French and Dutch wording of the frame around the pages: alerts, the back button,
 * the event window and the footer. Neither constant has a type annotation, so TypeScript infers
 * each shape separately and nothing here checks that their keys match.
 */
export const fr = {
  alert: {
    close: 'Fermer',
    copy: 'Copier le texte',
  },
  category: { 'partners-list': { cta: { back: 'Retour' } } },
  event_modal: {
    close: 'Fermer',
    cta: 'Je découvre',
    description: 'Un rendez-vous à ne pas manquer, rien que pour nos membres.',
  },
  footer: {
    links: {
      cgu: 'Conditions générales',
      chart: 'Notre charte de confiance',
      contact: 'Contact',
      cookies: 'Gérer les cookies',
      faq: 'Questions fréquentes',
      legal_mentions: 'Mentions légales',
      specific2: 'Le coin solidaire',
      'who-are-we': 'Qui sommes-nous ?',
    },
    routing: { specific2: 'charity-corner' },
  },
};

/**
 * footer.routing.specific2 is a route segment, identical in both languages, and not a text to
 * translate; its visible label is links.specific2.
 */
export const nl = {
  alert: {
    close: 'Sluiten',
    copy: 'Tekst kopiëren',
  },
  category: { 'partners-list': { cta: { back: 'Terug' } } },
  event_modal: {
    close: 'Sluiten',
    cta: 'Ik wil meer weten',
    description: 'Een afspraak die u niet wilt missen, speciaal voor onze leden.',
  },
  footer: {
    links: {
      cgu: 'Algemene voorwaarden',
      chart: 'Ons vertrouwenscharter',
      contact: 'Contact',
      cookies: 'Cookies beheren',
      faq: 'Veelgestelde vragen',
      legal_mentions: 'Wettelijke vermeldingen',
      specific2: 'Het goede doel',
      'who-are-we': 'Wie zijn wij?',
    },
    routing: { specific2: 'charity-corner' },
  },
};
