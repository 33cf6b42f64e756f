import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { provideTranslateService } from '@ngx-translate/core';
import { of, Subject, throwError } from 'rxjs';
import { HttpErrorResponse } from '@angular/common/http';
import { DefaultCardRenewModalComponent } from './card-renew-modal.component';
import { settle } from '../session.testing';
import { AuthenticationService } from '../authentication.service';
import { CardRenewService } from './card-renew.service';

describe('DefaultCardRenewModalComponent', () => {
  const close = vi.fn();
  const updateCard = vi.fn();
  const getUser = vi.fn();
  const signInAgain$ = new Subject<void>();

  function open(data: object): DefaultCardRenewModalComponent {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: MAT_DIALOG_DATA, useValue: data },
        { provide: MatDialogRef, useValue: { close, afterClosed: () => of(null) } },
        { provide: CardRenewService, useValue: { updateCard, signInAgain$, typedNumber: '' } },
        {
          provide: AuthenticationService,
          useValue: { getUser, getJwtToken: () => 'old' },
        },
      ],
    });
    return TestBed.createComponent(DefaultCardRenewModalComponent).componentInstance;
  }

  beforeEach(() => vi.resetAllMocks());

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
    expect(updateCard).not.toHaveBeenCalled();

    dialog.form.setValue({ number: '42' });
    dialog.updateCard();
    expect(updateCard).toHaveBeenCalledWith(request);
    await settle();
    expect(dialog.apiResponseMessage()).toBe('Welcome back');

    // Without a renewal, the session does not change.
    dialog.closeDialog();
    dialog.dismissAndGo();
    expect(close.mock.calls).toEqual([
      [{ dismissed: true }],
      [{ dismissed: true, success: true, user, jwt: 'jwt' }],
    ]);
  });

  it.each([
    [{ code: 2, message: 'Unknown card' }, 'Unknown card'],
    [null, 'app.error.ws_unknown'],
  ])('shows why a number is refused: %j', async (error, words) => {
    updateCard.mockReturnValue(throwError(() => new HttpErrorResponse({ error })));
    const dialog = open({});
    dialog.form.setValue({ number: '42' });
    dialog.updateCard();
    await settle();
    expect([dialog.renewSuccess(), dialog.sending.error()]).toEqual([false, words]);
  });

  describe('after a lost answer', () => {
    async function sendTwice(data: object) {
      const refusal = { status: 400, error: { code: 2, message: 'Unknown card' } };
      updateCard
        .mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 0 })))
        .mockReturnValue(throwError(() => new HttpErrorResponse(refusal)));
      const dialog = open(data);
      dialog.form.setValue({ number: '4 2' });
      for (let press = 0; press < 2; press++) {
        dialog.updateCard();
        await settle();
      }
      return dialog;
    }

    it('lets the sign-in form find out if an expired card is renewed', async () => {
      const signIn = vi.fn();
      const watching = signInAgain$.subscribe(signIn);
      await sendTwice({ renewtoken: 'renew' });
      expect([close.mock.calls.length, signIn.mock.calls.length]).toEqual([1, 1]);
      watching.unsubscribe();
    });

    it.each([
      ['42', true],
      ['41', false],
    ])('looks the card of a member up: %s', async (card, isRenewed) => {
      getUser.mockReturnValue(of({ id: 7, card }));
      const dialog = await sendTwice({});
      expect(dialog.renewSuccess()).toBe(isRenewed);
      expect(dialog.sending.error()).toBe(isRenewed ? null : 'Unknown card');
    });
  });
});
