/*
 * Checks how fillIn merges dotted keys into a nested catalogue.
 */
import { fillIn } from './json-translation.loader';

it('adds missing texts only', () => {
  const catalogue = { ZELBO: { cart: { title: 'Panier du Club', empty: '' }, contact: 'Contact' } };
  const ownTexts = {
    'ZELBO.cart.title': 'Panier',
    'ZELBO.cart.empty': 'Votre panier est vide',
    'ZELBO.cart.line.remove': 'Retirer',
    'ZELBO.contact.success': 'Merci',
  };
  // The empty text stays, as only null or undefined counts as missing. "ZELBO.contact.success" is
  // dropped because "contact" is a text, not a group.
  expect(fillIn(catalogue, ownTexts)).toEqual({
    ZELBO: {
      cart: { title: 'Panier du Club', empty: '', line: { remove: 'Retirer' } },
      contact: 'Contact',
    },
  });
});
