/*
 * Names and describes the site in both languages and labels the scroll button; header.ts adds
 * further keys under the same toolbar.cta.
 */
import { Texts } from '../texts';

export const fr: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Le programme d’avantages des clients d’Odalie, partout en Belgique.',
  },
  toolbar: { cta: { 'scroll-top-button': 'Remonter en haut de la page' } },
};

export const nl: Texts = {
  meta: {
    title: 'Club Odalie',
    description: 'Het voordelenprogramma van de klanten van Odalie, overal in België.',
  },
  toolbar: { cta: { 'scroll-top-button': 'Terug naar boven' } },
};
