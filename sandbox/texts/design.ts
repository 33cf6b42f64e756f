/*
 * Gives shared controls their French and Dutch words, from retry and paging to prices and
 * quantities. Double braces mark a slot for a value: with page 3, 'Page {{page}}' is meant to read
 * 'Page 3'.
 */
import { Texts } from '../texts';

/** What the building blocks of every list and price say. */
export const fr: Texts = {
  failed: {
    retry: 'Réessayer',
    text: 'Nous n’arrivons pas à afficher ceci pour le moment.',
  },
  favourite: 'Favori : {{name}}',
  gprd: { less: 'Réduire', more: 'Lire tout' },
  pagination: {
    name: 'Pages',
    next: 'Page suivante',
    page: 'Page {{page}}',
    previous: 'Page précédente',
  },
  price: { old: 'au lieu de' },
  quantity: { less: 'Un de moins', more: 'Un de plus' },
};

/**
 * The names inside the braces stay untranslated: {{page}} is the same slot in 'Pagina {{page}}'.
 */
export const nl: Texts = {
  failed: {
    retry: 'Opnieuw proberen',
    text: 'We kunnen dit nu even niet tonen.',
  },
  favourite: 'Favoriet: {{name}}',
  gprd: { less: 'Inklappen', more: 'Alles lezen' },
  pagination: {
    name: 'Pagina’s',
    next: 'Volgende pagina',
    page: 'Pagina {{page}}',
    previous: 'Vorige pagina',
  },
  price: { old: 'in plaats van' },
  quantity: { less: 'Eén minder', more: 'Eén meer' },
};
