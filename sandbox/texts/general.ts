import { Texts } from '../texts';

export const fr: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Le programme d’avantages des clients d’Odalie, partout en Belgique.',
  },
  page_unreachable: 'Cette page ne s’ouvre pas. Vérifiez votre connexion, puis réessayez.',
  toolbar: { cta: { 'scroll-top-button': 'Remonter en haut de la page' } },
};

export const nl: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Het voordelenprogramma van de klanten van Odalie, overal in België.',
  },
  page_unreachable: 'Deze pagina gaat niet open. Controleer uw verbinding en probeer opnieuw.',
  toolbar: { cta: { 'scroll-top-button': 'Terug naar boven' } },
};
