/*
 * Tests the class of the renewal dialog, with mocks for CardRenewService and the dialog reference.
 * Each test fills in the form, calls updateCard and reads the signals that the answer or failure
 * has changed. The outcome is read after settle, once sending has ended.
 */
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { HttpErrorResponse } from '@angular/common/http';
import { DefaultCardRenewModalComponent } from './card-renew-modal.component';
import { settle } from '../session.testing';
import { CardRenewService } from './card-renew.service';

describe('DefaultCardRenewModalComponent', () => {
  const close = vi.fn();
  const updateCard = vi.fn();

  function open(data: object): DefaultCardRenewModalComponent {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: MAT_DIALOG_DATA, useValue: data },
        { provide: MatDialogRef, useValue: { close } },
        { provide: CardRenewService, useValue: { updateCard } },
      ],
    });
    return TestBed.createComponent(DefaultCardRenewModalComponent).componentInstance;
  }

  // The mocks are shared, and a reset drops return values as well as calls, so each test sets its
  // own answer.
  beforeEach(() => vi.resetAllMocks());

  // Each row pairs the dialog data with the expected request: `renewtoken` is sent only if the
  // data has one.
  it.each([
    [{ alert: 'Soon' }, { number: '42' }],
    [
      { renewtoken: 'renew', alert: 'Expired' },
      { number: '42', renewtoken: 'renew' },
    ],
  ])('returns the new session: %j', async (data, request) => {
    const user = { id: 7 };
    updateCard.mockReturnValue(of({ user, token: 'jwt', message: 'Welcome back' }));
    const dialog = open(data);
    dialog.updateCard();
    // The required number is still empty, so the service is not reached.
    expect(updateCard).not.toHaveBeenCalled();

    dialog.form.setValue({ number: '42' });
    dialog.updateCard();
    expect(updateCard).toHaveBeenCalledWith(request);
    await settle();
    expect(dialog.apiResponseMessage()).toBe('Welcome back');

    // Without a renewal, the session does not change.
    dialog.closeDialog();
    // `close` is a mock, so the same dialog can be closed a second time.
    dialog.dismissAndGo();
    expect(close.mock.calls).toEqual([
      [{ dismissed: true }],
      [{ dismissed: true, success: true, user, jwt: 'jwt' }],
    ]);
  });

  // A refusal in a 200 answer is a verdict, so the card was not renewed. Status 401 and a lost
  // answer leave that open. Without loaded translations, the last row shows the translation key
  // itself.
  it.each([
    ['an unknown card', 200, { code: 2, message: 'Unknown card' }, 'Unknown card', false],
    ['a used token', 401, { message: 'Sign in again' }, 'Sign in again', true],
    ['a lost answer', 0, null, 'app.error.ws_unknown', true],
  ])('shows what failed: %s', async (_, status, error, words, mayBeRenewed) => {
    updateCard.mockReturnValue(throwError(() => new HttpErrorResponse({ status, error })));
    const dialog = open({});
    dialog.form.setValue({ number: '42' });
    dialog.updateCard();
    await settle();
    expect([dialog.renewSuccess(), dialog.sending.error()]).toEqual([false, words]);
    expect(dialog.mayBeRenewed()).toBe(mayBeRenewed);
  });
});
