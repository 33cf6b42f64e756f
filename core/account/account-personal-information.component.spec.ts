/*
 * Runs the personal-information page and the password page against a fake network and storage. A
 * record stored under updateUser means that the member has shown the password; its token serves
 * for one save. The tests follow that record: it opens the form, is removed when a save starts,
 * and comes back only if the failure leaves the token usable. The last tests cover the password
 * page, which stores the record, and the writing of phone numbers.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AlertService } from '../screens/alerts/alert.service';
import { LoginCheckFailure } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { GetUserSuccess } from '../session/user.actions';
import { DefaultAccountPasswordUnlockComponent } from './account-password-unlock.component';
import { DefaultAccountPersonalInformationComponent } from './account-personal-information.component';
import { formatPhoneString } from './personal-information-forms';

const member = {
  id: 7,
  firstname: 'Lotte',
  lastname: 'Peeters',
  civility: '2',
  birthday: { date: '1986-05-14 00:00:00.000000' },
  email: 'lotte@example.com',
  phone: '32470123456',
  zipcode: '9000',
  optIn: 1,
  optInClient: 1,
};
/**
 * The token is what the stored record has beyond the member of the store.
 */
const unlocked = { ...member, update_token: 'T1' };

async function open(stored: unknown) {
  window.scrollTo = vi.fn();
  // A null argument leaves the storage empty, which opens the page locked.
  const session = startSession([], stored ? { updateUser: stored } : {});
  const alerts = TestBed.inject(AlertService);
  const shown: unknown[] = [];
  vi.spyOn(alerts, 'success').mockImplementation((key) => shown.push(key));
  vi.spyOn(alerts, 'show').mockImplementation((key) => shown.push(key));
  vi.spyOn(alerts, 'error').mockImplementation((key) => shown.push(key));
  session.store.dispatch(LoginCheckFailure());
  session.store.dispatch(GetUserSuccess(member));
  const screen = TestBed.createComponent(DefaultAccountPersonalInformationComponent);
  await settle();
  const { componentInstance: page } = screen;
  // Reads the signal at each call, because the page builds a new form when it locks or takes a
  // newer record; a form held from before could be outdated.
  const form = () => {
    const held = page.informationForm();
    if (!held) throw new Error('There is no form.');
    return held;
  };
  /** Answers the request for the current consents, with which each save begins. */
  const save = (current: object = member) => {
    // expectOne fails unless exactly one request matches, so a form sent twice would show here.
    session.network.expectOne(({ url }) => url.endsWith('/user/get')).flush({ content: current });
    return session.network.expectOne(({ url }) => url.endsWith('/user/save'));
  };
  return { ...session, form, page, save, screen, shown };
}

/**
 * Shortens a text key to its last three parts: "ZELBO.user.error.email.already_exist" becomes
 * "error.email.already_exist".
 */
const last = (key: unknown) => String(key).split('.').slice(-3).join('.');

describe('personal information', () => {
  // The record of id 8 must not unlock the data of member 7.
  it.each([
    ['nobody has shown the password', null],
    ['somebody else has', { ...unlocked, id: 8 }],
  ])('is locked while %s, and asks for the password', async (_, stored) => {
    const { form, page } = await open(stored);
    expect(form().disabled).toBe(true);
    // The form holds its own formats: the civility "2" becomes a number, the date loses its time,
    // and the phone number gets a plus sign.
    expect(form().getRawValue()).toMatchObject({
      civility: 2,
      birthday: '14/05/1986',
      phone: '+32470123456',
    });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    page.onInformationFormSubmitted();
    expect(navigate).toHaveBeenCalledWith(['/account/password-unlock'], { replaceUrl: true });
  });

  it('is saved with the current consents, and locked again', async () => {
    const { form, heard, page, save, shown, storage, store } = await open(unlocked);
    expect(form().enabled).toBe(true);
    form().controls.firstname.setValue('Charlotte');
    // setValue leaves a form pristine, and only a dirty one survives a newer member record.
    form().markAsDirty();
    // A newer record does not replace what was typed.
    store.dispatch(GetUserSuccess({ ...member }));
    await settle();
    expect(form().value.firstname).toBe('Charlotte');
    // Drops the actions heard so far, so that the next call lists only those of the save.
    heard();

    // The second call comes while the first is still being sent, and must not cause another
    // request.
    page.onInformationFormSubmitted();
    page.onInformationFormSubmitted();
    // Meanwhile, the member has unsubscribed by the newsletter's link.
    const saving = save({ ...member, optIn: 0 });
    expect(saving.request.url).toMatch(/\/fr\/sample-key\/user\/save$/);
    // The fresh consents win: optIn is 1 in the unlocked record but 0 in the current one, and the
    // body has no field for it, while opt_in_client=1 remains.
    expect(String(saving.request.body)).toBe(
      'apikey=sample-key&mode=2&update_token=T1&firstname=Charlotte&lastname=Peeters' +
        '&email=lotte%40example.com&current_password=&civility=2&birthday=14%2F05%2F1986' +
        '&phone=%2B32470123456&zipcode=9000&opt_in_client=1',
    );
    saving.flush({ code: 1 });
    await settle();
    expect(shown.map(last)).toEqual(['information.alerts.success']);
    expect(heard()).toEqual(['[User] Get User']);
    expect(storage.items.has('updateUser')).toBe(false);
    // The locked form keeps the saved name until the new record arrives; otherwise the old "Lotte"
    // would flash back.
    expect([form().disabled, form().getRawValue().firstname]).toEqual([true, 'Charlotte']);
    // A field that loses the focus reports a change.
    form().markAsDirty();
    // Being dirty protects the input of an unlocked form only, so this locked one takes the new
    // record.
    store.dispatch(GetUserSuccess({ ...member, firstname: 'Lotte Charlotte', optIn: 0 }));
    await settle();
    expect(form().getRawValue().firstname).toBe('Lotte Charlotte');
  });

  it('is locked and read again even if the member leaves during the save', async () => {
    const { form, heard, page, save, screen, storage } = await open(unlocked);
    form().controls.phone.setValue('+32470999999');
    page.onInformationFormSubmitted();
    screen.destroy();
    await settle();
    // The member may be back before the answer.
    expect(storage.items.has('updateUser')).toBe(false);
    heard();
    // The save outlives the page: the consents are answered and the data are sent after the
    // component is destroyed.
    save().flush({ code: 1 });
    await settle();
    expect(heard()).toEqual(['[User] Get User']);
    expect(storage.items.has('updateUser')).toBe(false);
  });

  it('is not saved with an impossible birthday', async () => {
    const { form } = await open(unlocked);
    // Shows that the birthday alone makes the form invalid below.
    expect(form().valid).toBe(true);
    form().controls.birthday.setValue(null);
    expect(form().valid).toBe(false);
  });

  // A 409 concerns the e-mail address by its status alone; the other answer names the refused
  // field in its content.
  it.each([
    ['a taken e-mail address', 409, { code: 2 }, 'error.email.already_exist'],
    ['a refused field', 200, { code: 2, content: { email: 'no' } }, 'information.alerts.error'],
  ])('stays unlocked and keeps the input after %s', async (_, status, body, alert) => {
    const { form, page, save, shown, storage } = await open(unlocked);
    form().controls.email.setValue('other@example.com');
    page.onInformationFormSubmitted();
    save().flush(body, { status, statusText: 'Answer' });
    await settle();
    expect(shown.map(last)).toEqual([alert]);
    expect(form().getRawValue().email).toBe('other@example.com');
    expect(form().controls.email.hasError('serverError')).toBe(true);
    // The record was removed when the save started, and is stored again because a refused field
    // leaves the member unlocked.
    expect(storage.items.get('updateUser')).toEqual(unlocked);
    // A new value runs the validators again, which clears the error set from the answer.
    form().controls.email.setValue('third@example.com');
    expect(form().valid).toBe(true);
  });

  // Neither answer names a field, so the page cannot tell whether the token is used up, and locks
  // itself.
  it.each([
    ['a lost answer', 0, null],
    ['an expired token', 400, { code: 2, message_code: 'user.error.update_expired' }],
  ])('asks for the password again after %s', async (_, status, body) => {
    const { form, page, save, shown, storage } = await open(unlocked);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    form().controls.firstname.setValue('Charlotte');
    page.onInformationFormSubmitted();
    // Status 0 stands for the lost connection, which is raised as an error event instead of an
    // answer.
    if (status) save().flush(body, { status, statusText: 'Answer' });
    else save().error(new ProgressEvent('error'));
    await settle();
    expect(shown).toEqual(['ZELBO.personal-information.unconfirmed']);
    expect([form().disabled, storage.items.has('updateUser')]).toEqual([true, false]);
    // The typed name is gone: the locked form is built from the member in the store.
    expect(form().value.firstname).toBe('Lotte');
    expect(navigate).toHaveBeenCalledWith(['/account/password-unlock'], { replaceUrl: true });
  });

  it('stays unlocked if the save could not begin', async () => {
    const { form, network, page, shown } = await open(unlocked);
    page.onInformationFormSubmitted();
    // This is the request for the consents. It fails before the data are sent, so the token is
    // still unused.
    network.expectOne(() => true).flush(null, { status: 503, statusText: 'Busy' });
    await settle();
    expect(shown.map(last)).toEqual(['information.alerts.error']);
    expect(form().enabled).toBe(true);
  });

  // A 200 with code 2 counts as a refusal just like a 400; a 503 says nothing about the password,
  // so an alert appears instead.
  it.each([
    [400, { code: 2 }, true],
    [200, { code: 2 }, true],
    [503, null, false],
  ])('marks the password as wrong only after a refusal: %s', async (status, body, isBlamed) => {
    // The password form needs no unlocked record.
    const { network, page, shown } = await open(null);
    const passwords = page.passwordForm();
    passwords?.setValue({
      currentPassword: 'old',
      newPassword: 'new-pass1',
      newPasswordConfirmation: 'new-pass1',
    });
    page.onPasswordFormSubmitted();
    network.expectOne(() => true).flush(body, { status, statusText: 'Answer' });
    await settle();
    expect(passwords?.controls.currentPassword.hasError('incorrectPassword')).toBe(isBlamed);
    expect(shown).toEqual(isBlamed ? [] : ['ZELBO.password.reinit.unconfirmed']);
  });
});

it('unlocks for half an hour, with the right password only', async () => {
  const { network, storage, store, user } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const page = TestBed.createComponent(DefaultAccountPasswordUnlockComponent).componentInstance;
  const { currentPassword } = page.form.controls;
  const send = async (password: string, answer: object) => {
    currentPassword.setValue(password);
    page.onFormSubmitted();
    network.expectOne(() => true).flush(answer);
    await settle();
  };
  // The empty password is not sent: otherwise, expectOne would find two requests at the next step.
  page.onFormSubmitted();
  await send('wrong', { code: 2, message: 'Not that one', content: unlocked });
  expect(page.form.errors).toEqual({ serverError: 'Not that one' });
  // The refusal carries a complete record, of which nothing may be stored.
  expect(storage.items.size).toBe(0);
  expect(navigate).not.toHaveBeenCalled();

  await send('right', { code: 1, content: unlocked });
  expect(storage.items.get('updateUser')).toEqual({ ...unlocked, civility: 2 });
  expect(storage.lifetimes.get('updateUser')).toBe(30 * 60 * 1000);
  // toEqual ignores undefined properties, so the emptied update_token does not count as a
  // difference.
  expect(user().user).toEqual({ ...member, civility: 2 });
  expect(navigate).toHaveBeenCalledWith(['/account/personal-information'], { replaceUrl: true });
});

// Only a number that starts with a country code gets the plus sign; a leading zero, a letter or an
// existing plus leaves the text unchanged, and null gives an empty text.
it.each([
  ['32470', '+32470'],
  ['0470', '0470'],
  ['X12', 'X12'],
  ['+32', '+32'],
  ['', ''],
  [null, ''],
])('writes the phone number %s as %s', (phone, written) =>
  expect(formatPhoneString(phone)).toBe(written),
);
