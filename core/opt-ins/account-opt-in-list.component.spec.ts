/*
 * Drives the opt-in list page against a network whose requests each test answers by hand, so that
 * saves, reloads and changes can overlap in a chosen order. A shared opener signs a member in,
 * creates the page and answers its first list request; its helpers then act as the member and pick
 * up the requests that follow. The cases cover merging with stored answers, failed saves, newer
 * records from elsewhere and the e-mail address that a yes needs.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../screens/alerts/alert.service';
import { OtpRedirectSuccess } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import type { AuthenticatedUser } from '../session/user.model';
import { DefaultAccountOptInListComponent } from './account-opt-in-list.component';

/**
 * One yes, one unanswered, and one yes without a text. The last is not asked on the page, yet a
 * save has to carry it along.
 */
const optIns = [
  { id: 4, accepted: true, userWording: 'Advice' },
  // Missing answers and texts must not block the withdrawal of a consent.
  { id: 7, accepted: null, userWording: 'Partners' },
  { id: 9, accepted: true, userWording: '' },
];
const refused = { status: 500, statusText: 'Failed' };

/**
 * The member has an e-mail address and a newsletter yes unless the test overrides them. The
 * request for the member record that the page sends at its start is left open here; a test that
 * needs it answers it.
 */
async function open(member: Partial<AuthenticatedUser> = {}) {
  const session = startSession([]);
  const alert = vi.spyOn(TestBed.inject(AlertService), 'show').mockImplementation(() => undefined);
  const user = { id: 1, email: 'anna@example.com', optIn: 1, ...member };
  session.store.dispatch(OtpRedirectSuccess({ jwt: 'token', user, state: null, data: {} }));
  const { componentInstance: page } = TestBed.createComponent(DefaultAccountOptInListComponent);
  await settle();
  // Matching takes the requests out of the queue, so a second call finds just those sent since.
  // The path must end the address: "/optins" does not catch "/optins/user".
  const calls = (path: string) => session.network.match(({ url }) => url.endsWith(path));
  const [listing, ...others] = calls('/optins');
  expect(others).toEqual([]);
  listing.flush({ content: optIns });
  await settle();

  const choose = (id: number, accepted: boolean) => {
    const choice = page.optInsForm()?.controls.optIns.controls.find(({ value }) => value.id === id)
      ?.controls.accepted;
    // Setting a value from code leaves a control pristine, and the page sends dirty controls as
    // changes, so the mark has to be set by hand.
    choice?.setValue(accepted);
    choice?.markAsDirty();
    page.onFormSubmitted('optIns');
  };
  /** Answers the request for the stored list, with which each save begins. */
  const save = (stored: object[] = optIns) => {
    calls('/optins')[0].flush({ content: stored });
    return calls('/optins/user')[0];
  };
  const chooseNewsletter = (optIn: 0 | 1) => {
    page.form()?.controls.optIn.setValue(optIn);
    page.form()?.markAsDirty();
    page.onFormSubmitted('optIn');
  };
  const accepted = () => page.optInsForm()?.value.optIns?.map((optIn) => optIn.accepted);
  const tracked = () =>
    session.actions
      .splice(0)
      .filter(({ type }) => type === '[Tracking] Send Track')
      .map((action) =>
        JSON.stringify(action)
          .match(/"optinId":(-?\d+),"optin":(\d)/)
          ?.slice(1),
      )
      .map((parts) => parts?.join(':'));
  // Empties the actions gathered while signing in and loading, so that a test counts its own
  // tracking alone.
  tracked();
  return { ...session, accepted, alert, calls, choose, chooseNewsletter, page, save, tracked };
}

describe('the opt-in list', () => {
  it('saves each choice, keeps what was refused elsewhere, and tracks all', async () => {
    const { accepted, calls, choose, page, save, tracked } = await open();
    choose(7, true);
    expect(tracked()).toEqual(['4:1', '7:1', '9:1']);
    const refused4 = [{ ...optIns[0], accepted: false }, ...optIns.slice(1)];
    const first = save(refused4);
    // The body lists accepted ids: 7 is the member's change and 9 comes from the stored list. 4 is
    // left out because the stored list now refuses it, although this page was loaded with a yes.
    expect(first.request.body).toBe('optins%5B0%5D=7&optins%5B1%5D=9&apikey=sample-key');
    // Back to no before the answer
    choose(7, false);
    first.flush({});
    await settle();
    // The first save has succeeded, but the second is still pending, and the notice waits until no
    // save is.
    expect(page.optInsSaved()).toBe(false);

    // The stored list now has 7 as accepted, by the first save. The member's later no is laid over
    // it, which leaves 9.
    const second = save(refused4.map((optIn) => ({ ...optIn, accepted: optIn.id !== 4 })));
    expect(second.request.body).toBe('optins%5B0%5D=9&apikey=sample-key');
    second.flush({});
    await settle();
    expect(accepted()).toEqual([false, false, true]);
    expect(page.optInsSaved()).toBe(true);
    // A successful save hands its result to the page, so the list is not read again.
    expect(calls('/optins')).toEqual([]);
  });

  it('shows the stored values again after a failed save', async () => {
    const { accepted, alert, calls, choose, chooseNewsletter, page, save } = await open();
    choose(4, false);
    chooseNewsletter(0);
    save().flush(null, refused);
    calls('/user/set_optin')[0].flush(null, refused);
    await settle();
    expect(alert).toHaveBeenCalledTimes(2);
    // The reload after the failure has no answer yet, so these values come from the list loaded
    // first: 4 is back to yes and 7 to unanswered.
    expect(accepted()).toEqual([true, null, true]);
    expect(page.form()?.value.optIn).toBe(1);
    expect([page.optInSaved(), page.optInsSaved()]).toEqual([false, false]);
  });

  it('shows the newsletter consent as other devices and lost answers have left it', async () => {
    const { calls, chooseNewsletter, page } = await open();
    const answerWith = async (optIn: number) => {
      calls('/user/get')[0].flush({ content: { id: 1, email: 'anna@example.com', optIn } });
      await settle();
      // The list is read again when the member record changes, so there may be no request to
      // answer here.
      calls('/optins').forEach((listing) => listing.flush({ content: optIns }));
      await settle();
    };
    // The page started with a yes; the record read at its start says no, as after a withdrawal on
    // another device.
    await answerWith(0);
    expect(page.form()?.value.optIn).toBe(0);

    chooseNewsletter(1);
    // The connection breaks without a response, so the page cannot know whether the yes was
    // stored. It reads the member record again, which then says 1.
    calls('/user/set_optin')[0].error(new ProgressEvent('error'));
    await settle();
    await answerWith(1);
    expect(page.form()?.value.optIn).toBe(1);

    // A record from before a change is ignored.
    chooseNewsletter(0);
    calls('/user/set_optin')[0].error(new ProgressEvent('error'));
    await settle();
    const [old] = calls('/user/get');
    chooseNewsletter(0);
    await settle();
    // The new save turns the saving state on, and that drops the read in progress; its answer
    // could predate the change.
    expect(old.cancelled).toBe(true);
  });

  it('waits for pending saves before it reads the list again', async () => {
    const { accepted, calls, choose, chooseNewsletter, page, save } = await open();
    chooseNewsletter(0);
    choose(4, false);
    await settle();
    calls('/user/set_optin')[0].flush({ content: { id: 1, email: 'a@b.be', optIn: 0 } });
    await settle();
    const changed = save();
    // The changed member record has asked for a reload, but the list save is still open. The one
    // list request so far belonged to that save and was answered in the helper.
    expect(calls('/optins')).toEqual([]);
    changed.flush({});
    await settle();

    // An answer from before the last change is ignored.
    const [old] = calls('/optins');
    choose(7, true);
    await settle();
    expect(old.cancelled).toBe(true);
    save().flush({});
    await settle();
    // The reload starts over after the save. Its answer holds a single opt-in, which shows that
    // the page takes this list and not the earlier one.
    calls('/optins')[0].flush({ content: [{ ...optIns[1], accepted: true }] });
    await settle();
    expect(accepted()).toEqual([true]);
    expect([page.optInValue(), page.form()?.value.optIn]).toEqual([0, 0]);
  });

  it('needs an e-mail address for a yes only', async () => {
    const { calls, chooseNewsletter, page, tracked } = await open({ email: '', optIn: null });
    const { email } = page.form()?.controls ?? {};
    chooseNewsletter(1);
    // The empty required address stops the yes before the request and before the tracking.
    expect(calls('/user/set_optin')).toEqual([]);
    expect(tracked()).toEqual([]);

    chooseNewsletter(0);
    const [no] = calls('/user/set_optin');
    expect(no.request.body).toBe('opt_in=0&apikey=sample-key');
    no.flush({ content: { id: 1, email: null, optIn: 0 } });
    await settle();

    chooseNewsletter(1);
    email?.setValue('taken@example.com');
    page.onFormSubmitted('optIn');
    calls('/user/set_optin')[0].flush(null, refused);
    await settle();
    // A refused yes with an address marks the form dirty again, which keeps it from being rebuilt
    // from the stored no.
    expect(page.form()?.value).toEqual({ optIn: 1, email: 'taken@example.com' });

    page.form()?.controls.email.setValue('anna@example.com');
    page.onFormSubmitted('optIn');
    const [yes] = calls('/user/set_optin');
    expect(yes.request.body).toBe('opt_in=1&email=anna%40example.com&apikey=sample-key');
    yes.flush({ content: { id: 1, email: 'anna@example.com', optIn: 1 } });
    await settle();
    // The stored record now has an address, so the question for it goes away and the form is
    // rebuilt with the saved yes.
    expect([page.isEmailRequired(), page.optInSaved(), page.form()?.value.optIn]).toEqual([
      ...[false, true, 1],
    ]);
  });
});
