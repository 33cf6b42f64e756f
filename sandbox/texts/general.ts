import { Texts } from '../texts';

export const fr: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Le programme d’avantages des clients d’Odalie, partout en Belgique.',
  },
  breadcrumb: { home: 'Accueil' },
  cookies_disclaimer: {
    hide_video_text: 'Acceptez les vidéos dans vos préférences pour regarder celle-ci.',
  },
  toolbar: { cta: { 'scroll-top-button': 'Remonter en haut de la page' } },
};

export const nl: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Het voordelenprogramma van de klanten van Odalie, overal in België.',
  },
  breadcrumb: { home: 'Home' },
  cookies_disclaimer: {
    hide_video_text: 'Aanvaard video’s in uw voorkeuren om deze te bekijken.',
  },
  toolbar: { cta: { 'scroll-top-button': 'Terug naar boven' } },
};
