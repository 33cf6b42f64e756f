/**
 * Supplies the app's update prompts and a document-opening error in French and Dutch. required is
 * for an update that blocks further use, while text leaves the choice open and suits the later
 * button.
 */
export const fr = {
  app_update: {
    later: 'Plus tard',
    required:
      'La version {{version}} du Club est prête. Mettez l’application à jour pour continuer à l’utiliser.',
    text: 'La version {{version}} du Club vous attend, avec ses dernières améliorations.',
    title: 'Une nouvelle version est disponible',
    update: 'Mettre à jour',
  },
  files: {
    not_opened: 'Le document n’a pas pu être ouvert. Vérifiez votre connexion, puis réessayez.',
  },
};

/**
 * {{version}} must keep its name; with 2.1 it gives 'Versie 2.1 van de Club'.
 */
export const nl = {
  app_update: {
    later: 'Later',
    required:
      'Versie {{version}} van de Club is klaar. Werk de app bij om ze te blijven gebruiken.',
    text: 'Versie {{version}} van de Club staat klaar, met de nieuwste verbeteringen.',
    title: 'Er is een nieuwe versie beschikbaar',
    update: 'Bijwerken',
  },
  files: {
    not_opened:
      'Het document kon niet worden geopend. Controleer uw verbinding en probeer opnieuw.',
  },
};
