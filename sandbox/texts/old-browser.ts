/**
 * Tells visitors in French or Dutch that their browser is too old, asks them to update or switch,
 * and points to their broker for help.
 */
export const fr = {
  old_browser: {
    help: 'Besoin d’aide ? Votre courtier Odalie vous répond, et vos avantages vous attendent.',
    text: 'Mettez votre navigateur à jour, ou ouvrez le Club dans un navigateur plus récent.',
    title: 'Votre navigateur est trop ancien pour le Club',
  },
};

export const nl = {
  old_browser: {
    help: 'Hulp nodig? Uw Odalie-makelaar helpt u verder, en uw voordelen wachten op u.',
    text: 'Werk uw browser bij, of open de Club in een recentere browser.',
    title: 'Uw browser is te oud voor de Club',
  },
};
