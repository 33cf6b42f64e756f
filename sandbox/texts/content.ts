import { Texts } from '../texts';

export const fr: Texts = {
  page: {
    error: { unavailable: 'Cette page ne s’affiche pas pour l’instant.' },
    retry: 'Réessayer',
  },
};

export const nl: Texts = {
  page: {
    error: { unavailable: 'Deze pagina kan nu niet worden getoond.' },
    retry: 'Opnieuw proberen',
  },
};
