/*
 * Checks the last step of a registration through single sign-on, from the stored data of the
 * provider to the dispatched request. The main test runs for both meanings of the newsletter
 * checkbox and covers an incomplete form, a double submit and a repeat after a failure. The other
 * one opens the page without any data.
 */
import { TestBed } from '@angular/core/testing';
import { ModulesService } from '../programme/modules.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { LoginCheckFailure } from '../session/login.actions';
import { settle, startSession } from '../session/session.testing';
import { DefaultRegisterAcceptCguComponent } from './register-accept-cgu.component';
import { RegisterFailure, type RewardPointsRegister } from './register.actions';

/**
 * The provider's data as the session stores it. The flags are texts here, '1' and '0', and are
 * expected as true and false in the request.
 */
const told = {
  other_id_to_use: 'CL-1',
  poc_internal_id_to_use: 'BRK-1',
  cgu_user: true,
  siret: '9',
  userExternalState: '1',
  userOtherState: '0',
};
/**
 * Only `mail` is still open. `sms` was already refused, so it gets no field and is not sent.
 */
const optIns = [
  { code: 'mail', label: 'Mail', was_accepted: null },
  { code: 'sms', label: 'SMS', was_accepted: false },
];

describe('DefaultRegisterAcceptCguComponent', () => {
  // The settings and modules are prepared before the component is created, because it reads the
  // `cgu` module once.
  async function open(optout: number, stored: Record<string, unknown> = told) {
    const session = startSession([], stored);
    session.store.dispatch(LoginCheckFailure());
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        modules: { cgu: { is_enabled: true, value: { optout } } },
      },
    });
    TestBed.inject(ModulesService).initModules();
    const page = TestBed.createComponent(DefaultRegisterAcceptCguComponent).componentInstance;
    await settle();
    // match() also accepts that there is no such request, as is the case without the provider's
    // data.
    session.network
      .match(({ url }) => url.endsWith('/optins/poc'))
      .forEach((call) => call.flush({ content: optIns }));
    await settle();
    // A function, so that each call sees the actions dispatched up to then.
    const sent = () =>
      (session.actions as ReturnType<typeof RewardPointsRegister>[])
        .filter(({ type }) => type === '[User] Reward Points Register')
        .map(({ payload }) => payload.rewardPointsRegisterRequest);
    return { ...session, page, sent };
  }

  // The columns are the wording, the programme's `optout`, the value of the field and the value
  // sent. With optout 1, a field value of 1 arrives as 0.
  it.each([
    ['asks for a yes', 0, 1, 1],
    ['asks for a yes', 0, 0, 0],
    ['asks for a no', 1, 0, 1],
    ['asks for a no', 1, 1, 0],
  ])(
    'where the programme %s (%i), the answer %i is sent as %i',
    async (_, optout, optIn, value) => {
      const { page, sent, store } = await open(optout);
      const form = page.form() ?? expect.fail('no form');
      expect(form.controls.optIn.value).toBe(optout ? 0 : 1);
      // The member's terms are required here but not accepted yet, so nothing may be dispatched.
      page.onFormSubmitted();
      expect(sent()).toEqual([]);

      form.patchValue({ optIn, acceptCguPp: true, poc_opt_in_mail: true });
      page.onFormSubmitted();
      // The first submit is still running, so this one must not add a second action.
      page.onFormSubmitted();
      await settle();
      expect(sent()).toEqual([
        expect.objectContaining({
          otherId: 'CL-1',
          pocInternalId: 'BRK-1',
          siret: '9',
          cguUser: true,
          cguPoc: false,
          newUser: 0,
          userExternalState: true,
          userOtherState: false,
          optIn: value,
          poc_opt_ins: [{ code: 'mail', label: 'Mail', was_accepted: true }],
        }),
      ]);

      // The same values can be sent again.
      store.dispatch(RegisterFailure({ message_code: 'busy' }));
      await settle();
      // `busy` has no text of its own, so the general one is shown. The brackets give access to
      // the protected field.
      expect(page['sending'].error()).toBe('ZELBO.register.user.rewardpoints.api.error');
      page.onFormSubmitted();
      expect(sent()).toHaveLength(2);
    },
  );

  it("does not register without the provider's data", async () => {
    const { page } = await open(0, {});
    // The page reports that the registration is unknown and never builds a form.
    expect([page.form(), page.isUnknown()]).toEqual([undefined, true]);
  });
});
