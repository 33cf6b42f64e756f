/**
 * Tells editors in French or Dutch that an action is refused, or that their text is saved and the
 * page reloads.
 */
export const fr = {
  editor: { error: { not_allowed: 'Seuls les rédacteurs du programme peuvent faire cela.' } },
  kv: {
    reloading: 'Le texte est enregistré. La page se recharge…',
  },
};

export const nl = {
  editor: { error: { not_allowed: 'Dat kunnen alleen redacteurs van het programma.' } },
  kv: {
    reloading: 'De tekst is opgeslagen. De pagina wordt opnieuw geladen…',
  },
};
