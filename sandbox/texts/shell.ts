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
};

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
};
