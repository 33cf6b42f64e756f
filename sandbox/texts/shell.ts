export const fr = {
  alert: {
    close: 'Fermer',
    copy: 'Copier le texte',
  },
};

export const nl = {
  alert: {
    close: 'Sluiten',
    copy: 'Tekst kopiëren',
  },
};
