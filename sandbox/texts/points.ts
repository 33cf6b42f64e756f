/*
 * Words the errors for giving points to a project, in French and Dutch.
 */
import { Texts } from '../texts';

/**
 * amount rejects a value outside the proposed choices; not_enough_points concerns the balance.
 */
export const fr: Texts = {
  csr: {
    error: { unknown: 'Ce projet est terminé, ou n’existe pas.' },
    form: {
      errors: {
        amount: 'Choisissez un des montants proposés.',
        not_enough_points: 'Vous n’avez pas assez de points.',
      },
    },
  },
};

/**
 * unknown covers both ended and non-existent projects.
 */
export const nl: Texts = {
  csr: {
    error: { unknown: 'Dit project is afgelopen of bestaat niet.' },
    form: {
      errors: {
        amount: 'Kies een van de voorgestelde aantallen.',
        not_enough_points: 'U hebt niet genoeg punten.',
      },
    },
  },
};
