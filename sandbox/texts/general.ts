import { Texts } from '../texts';

export const fr: Texts = {
  breadcrumb: { home: 'Accueil' },
};

export const nl: Texts = {
  breadcrumb: { home: 'Home' },
};
