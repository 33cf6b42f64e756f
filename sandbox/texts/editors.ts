export const fr = {
  a2hs: {
    text: 'Gardez le club à portée de main : touchez « Partager », puis « Sur l’écran d’accueil ».',
    close: 'Fermer',
  },
  admin_toolbar: {
    label: 'Outils des rédacteurs',
    edit_texts: 'Modifier les textes',
    edit_page: 'Modifier cette fiche',
    copy_payment: 'Copier le lien du paiement',
    copied: 'Le lien est copié.',
    payment: 'Paiement',
    close: 'Fermer les outils',
  },
  editor: { error: { not_allowed: 'Seuls les rédacteurs du programme peuvent faire cela.' } },
  kv: {
    edit: 'Modifier le texte « {{key}} »',
    title: 'Modifier le texte',
    cancel: 'Annuler',
    save: 'Enregistrer',
    reloading: 'Le texte est enregistré. La page se recharge…',
  },
};

export const nl = {
  a2hs: {
    text: 'Houd de club bij de hand: tik op “Deel” en daarna op “Zet op beginscherm”.',
    close: 'Sluiten',
  },
  admin_toolbar: {
    label: 'Hulpmiddelen voor redacteurs',
    edit_texts: 'Teksten bewerken',
    edit_page: 'Deze fiche bewerken',
    copy_payment: 'Link naar de betaling kopiëren',
    copied: 'De link is gekopieerd.',
    payment: 'Betaling',
    close: 'Hulpmiddelen sluiten',
  },
  editor: { error: { not_allowed: 'Dat kunnen alleen redacteurs van het programma.' } },
  kv: {
    edit: 'Tekst “{{key}}” bewerken',
    title: 'Tekst bewerken',
    cancel: 'Annuleren',
    save: 'Opslaan',
    reloading: 'De tekst is opgeslagen. De pagina wordt opnieuw geladen…',
  },
};
