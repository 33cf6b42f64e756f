/*
 * Checks the broker's opt-ins from the first listing to a save that is overtaken by a new answer,
 * and the case of a member without a broker. Requests are answered by hand; every save reads the
 * stored list before it sends its own request, so each takes two answers.
 */
import { TestBed } from '@angular/core/testing';
import { OtpRedirectSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { GetUserSuccess } from '../session/user.actions';
import { DefaultAccountPreferencesComponent } from './account-preferences.component';

async function open(pocInternalId?: string) {
  const session = startSession([]);
  const user = { id: 1, pocInternalId };
  session.store.dispatch(OtpRedirectSuccess({ jwt: 'token', user, state: null, data: {} }));
  const { componentInstance: page } = TestBed.createComponent(DefaultAccountPreferencesComponent);
  await settle();
  // Takes every open request whatever its address, so an empty result means that nothing at all
  // was sent.
  return { ...session, calls: () => session.network.match(() => true), page, user };
}

describe('the opt-ins of the broker', () => {
  it('saves once every question is answered', async () => {
    const { calls, page, store, user } = await open('BRK-1');
    const [listing] = calls();
    listing.flush([
      { code: 'A1', label: 'Mail', was_accepted: true },
      { code: 'B2', label: 'Phone', was_accepted: null },
      // Is not asked, so it needs no answer.
      { code: 'C3', label: null, was_accepted: null },
    ]);
    // B2 is still null, which its required rule refuses, so nothing is sent.
    page.onFormSubmitted();
    expect(calls()).toEqual([]);

    // Index 1 is B2; C3 has no label and gets no control.
    const { was_accepted } = page.optInsForm()?.controls.optIns.at(1).controls ?? {};
    was_accepted?.setValue(false);
    was_accepted?.markAsDirty();
    // A new record of the same member keeps the answers in the form.
    store.dispatch(GetUserSuccess({ ...user, optIn: 1 }));
    await settle();
    page.onFormSubmitted();
    // The first one was refused on another device.
    calls()[0].flush([{ code: 'A1', label: 'Mail', was_accepted: false }]);
    const [save] = calls();
    // B2 is the one change made here. A1 goes out as false, as just read from the server, although
    // the form still shows the yes it was loaded with.
    expect(save.request.body).toBe('poc_opt_in_A1=false&poc_opt_in_B2=false&apikey=sample-key');
    save.flush({});
    await settle();
    expect(page.optInsSaved()).toBe(true);
    expect(page.optInsForm()?.value.optIns?.map((optIn) => optIn.was_accepted)).toEqual([
      ...[false, false],
    ]);

    // Accepted, and refused again while the yes is being saved
    const mail = () => page.optInsForm()?.controls.optIns.at(0).controls.was_accepted;
    const choose = async (isAccepted: boolean) => {
      mail()?.markAsDirty();
      mail()?.setValue(isAccepted);
      await settle();
    };
    await choose(true);
    expect(page.optInsSaved()).toBe(false);
    page.onFormSubmitted();
    calls()[0].flush([{ code: 'A1', label: 'Mail', was_accepted: false }]);
    const [next] = calls();
    // This no comes after the yes was sent. The answer to that save must neither overwrite it nor
    // show the notice.
    await choose(false);
    next.flush({});
    await settle();
    expect([page.optInsSaved(), mail()?.value]).toEqual([false, false]);
  });

  it('sends no request for members without a broker', async () => {
    const { calls, page } = await open();
    expect(calls()).toEqual([]);
    // An empty list, not undefined: the page counts as loaded with nothing to ask.
    expect(page.optIns()).toEqual([]);
  });
});
