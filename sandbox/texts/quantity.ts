/*
 * Both languages take the bound through {{limit}}, so the numbers stay out of the wording.
 */
import { Texts } from '../texts';

/** The quantity selector and its errors. */
export const fr: Texts = {
  product: {
    errors: {
      max_quantity: 'Vous pouvez en prendre {{limit}} au maximum.',
      min_quantity: 'Vous devez en prendre au moins {{limit}}.',
    },
  },
};

/**
 * With a limit of 4, max_quantity reads 'U kunt er hoogstens 4 nemen.'
 */
export const nl: Texts = {
  product: {
    errors: {
      max_quantity: 'U kunt er hoogstens {{limit}} nemen.',
      min_quantity: 'U moet er minstens {{limit}} nemen.',
    },
  },
};
