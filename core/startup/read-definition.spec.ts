/*
 * Checks how a definition is read from loosely typed answers: text becomes numbers and flags,
 * broken parts are dropped, gaps are filled and other answers are rejected.
 */
import { asDefinition } from './read-definition';

describe('programme definition', () => {
  it('accepts numbers and flags as text', () => {
    // The field decides what `'0'` becomes: false for `is_enabled`, but 0 for `open`. Text without
    // digits, such as `banner`, stays.
    const definition = asDefinition({
      id: '12',
      title: 'Club',
      modules: {
        shop_quvo: { is_enabled: '0', value: null },
        login_type: {
          is_enabled: '1',
          value: { open: '0', card_activation: '1', style: 'banner' },
        },
        broken: null,
      },
      webSettings: { slider: { pics: [null, { state: '1', pics: 'a.png' }] } },
    });
    expect(definition).toMatchObject({
      id: 12,
      modules: {
        shop_quvo: { is_enabled: false, value: null },
        login_type: { is_enabled: true, value: { open: 0, card_activation: 1, style: 'banner' } },
      },
      webSettings: { slider: { pics: [{ state: 1, pics: 'a.png' }] } },
    });
    // `toMatchObject` ignores extra properties, so the dropped module needs its own check.
    expect(definition?.modules).not.toHaveProperty('broken');
  });

  it('fills in missing lists and settings', () => {
    expect(
      asDefinition({ id: 12, title: 'Club', modules: [], webSettings: null, brothers: [null] }),
    ).toEqual({
      id: 12,
      title: 'Club',
      modules: {},
      brothers: [],
      webSettings: { module: { becomePartner: false, makeAWish: true, optIn: true } },
    });
  });

  it('needs no title', () => {
    expect(asDefinition({ id: 12, title: null })).toMatchObject({ id: 12, title: '' });
  });

  // The last row is a record, but has none of the fields that mark a definition.
  it.each([null, [], {}, 'text', { code: 1, content: null }])('rejects %j', (answer) =>
    expect(asDefinition(answer)).toBeUndefined(),
  );
});
