/*
 * Runs the donation page against answers given by hand. `open` loads project 9, `give` fills in
 * and submits the form, and the tests then answer the requests in the order the service sends
 * them: the balance, the donation, and the balance again if the answer was lost. `shown` sums up
 * the page, so that one comparison covers totals, outcome and form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { cartOf, openStep } from '../checkout/checkout.testing';
import { LogoutSuccess } from '../session/logout.actions';
import { DefaultDonationComponent } from './donation.component';

@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class DonationPage extends DefaultDonationComponent {
  readonly give = (amount: number | null, anonymize = false) => {
    this.form.setValue({ amount, anonymize });
    this.onFormSubmitted();
  };
  readonly reason = () => this.refusal();
  /**
   * In this order: total of all members, total of the same broker, participants, outcome, amount
   * in the form. A donation raises only the two totals, so the participants stay at 2.
   */
  readonly shown = () => [
    this.totalContribution(),
    this.pocTotalContribution(),
    this.project.record()?.nb_participants,
    this.outcome(),
    this.form.value.amount,
  ];
}

const projectOf = (id: number) => ({
  code: 1,
  content: {
    csr_reward_points: { id, title: `Project ${id}`, amounts: [{ id: 1, value: 5 }] },
    total_contribution: 10,
    poc_total_contribution: 5,
    nb_participants: 2,
  },
});

describe('a donation of points', () => {
  afterEach(() => vi.useRealTimers());

  async function open() {
    const step = await openStep(DonationPage, cartOf(), 'donation/:slug');
    await step.answer('/csr-reward-points/', projectOf(9));
    step.calls();
    return step;
  }

  it('is sent once while a request is pending, and updates the totals', async () => {
    const { page, answer, calls, update } = await open();
    page.give(null);
    expect(calls()).toEqual([]);
    page.give(5, true);
    // The second submit adds neither a POST nor points: the totals end at 10 + 5 = 15 and 5 + 5 =
    // 10.
    page.give(5, true);
    await update();
    await answer('/get-points/force', { value: 100 });
    expect(calls()).toEqual(['POST csr-reward-points/9/save amount=5&anonymize_participation=1']);
    expect(page.shown()).toEqual([10, 5, 2, null, 5]);
    await answer('/save');
    expect(calls()).toEqual(['GET reward-points/get-points']);
    expect(page.shown()).toEqual([15, 10, 2, 'thanks', null]);
    page.give(5);
    await update();
    await answer('/get-points/force', { value: 95 });
    expect(calls()).toEqual(['POST csr-reward-points/9/save amount=5&anonymize_participation=0']);
  });

  it('finds out after a lost answer that it went through', async () => {
    const { page, answer, update } = await open();
    page.give(5);
    await update();
    await answer('/get-points/force', { value: 100 });
    // Status 0 stands for a lost connection. The service then compares balances: 95 <= 100 - 5, so
    // the donation counts as made.
    await answer('/save', null, 0);
    await answer('/get-points/force', { value: 95 });
    expect(page.shown()).toEqual([15, 10, 2, 'thanks', null]);
  });

  const thanks = [15, 10, 2, 'thanks', null];
  // Columns: the balance read right after the loss, the one read at the second try, what the page
  // then shows, and how many new POSTs go out.
  it.each([
    ['cannot be read', null, 95, thanks, 0],
    ['does not show it yet', { value: 100 }, 95, thanks, 0],
    ['never shows it', { value: 100 }, 100, [10, 5, 2, null, 5], 1],
  ])('takes no points twice if the balance %s', async (_, early, late, shown, again) => {
    const { page, answer, calls, update } = await open();
    page.give(5);
    await update();
    await answer('/get-points/force', { value: 100 });
    await answer('/save', null, 0);
    await answer('/get-points/force', early, early ? 200 : 500);
    expect(page.shown()).toEqual([10, 5, 2, 'unknown', 5]);
    calls();
    // The service keeps the time of the loss, so the second try is set ten seconds later. Only
    // Date is faked; timers keep running.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10_000 });
    page.give(5);
    await update();
    await answer('/get-points/force', { value: late });
    // If 100 is still there, the first donation did not go through (100 > 95), and a new one
    // starts with its own read of the balance.
    if (again) await answer('/get-points/force', { value: late });
    expect(page.shown()).toEqual(shown);
    expect(calls().filter((call) => call.startsWith('POST'))).toHaveLength(again);
  });

  it.each([
    ['is under way', 200],
    ['has lost its answer', 0],
  ])('takes no points twice if the member leaves while it %s', async (_, status) => {
    const step = await open();
    const { answer, alerts, calls, go, update } = step;
    step.page.give(5);
    await update();
    await answer('/get-points/force', { value: 100 });
    if (!status) {
      await answer('/save', null, 0);
      await answer('/get-points/force', { value: 100 });
    }
    // The service keeps the pending or lost donation by project id, so it survives this change of
    // page. The project opened next has another slug but the same id 9.
    await go('/account/orders');
    await go('/donation/again');
    await answer('/csr-reward-points/again', projectOf(9));
    calls();
    const { page } = step;
    page.give(5);
    await update();
    if (status) await answer('/save');
    else await answer('/get-points/force', { value: 95 });
    expect(page.shown()).toEqual(thanks);
    expect(calls().filter((call) => call.startsWith('POST'))).toEqual([]);
    // The first page has gone when its answer comes, so the thanks appear in an alert. A donation
    // found by its balance is thanked for on the new page alone.
    expect(alerts.success).toHaveBeenCalledTimes(status ? 1 : 0);
  });

  it.each([
    ['csr.form.errors.not_enough_points', 'too-few-points', 0],
    ['csr.form.errors.closed', null, 1],
  ])('refused with %s keeps the form', async (message_code, outcome, warnings) => {
    const { page, answer, alerts, calls, update } = await open();
    page.give(5);
    await update();
    await answer('/get-points/force', { value: 100 });
    await answer('/save', { code: 2, message_code }, 400);
    expect(page.shown()).toEqual([10, 5, 2, outcome, 5]);
    expect(alerts.show).toHaveBeenCalledTimes(warnings);
    calls();
    page.give(5);
    await update();
    // A refusal is certain, so there is no earlier donation to look up: the one request is the
    // balance read before a new one.
    expect(calls()).toHaveLength(1);
  });

  it('says nothing more after a sign-out', async () => {
    const { page, alerts, update } = await open();
    page.give(5);
    await update();
    TestBed.inject(Store).dispatch(LogoutSuccess());
    await update();
    expect(alerts.show).not.toHaveBeenCalled();
  });

  it('does not count for a project opened meanwhile', async () => {
    const { page, answer, go, update } = await open();
    page.give(5);
    await update();
    await answer('/get-points/force', { value: 100 });
    await go('/donation/other');
    await answer('/csr-reward-points/other', projectOf(8));
    // The answer for project 9 comes while 8 is on the page, so 8 keeps its totals of 10 and 5.
    await answer('/9/save');
    expect(page.shown()).toEqual([10, 5, 2, null, null]);
  });

  it('shows once why a project takes no points', async () => {
    const { page, answer, alerts, go } = await open();
    const key = 'csr.error.unknown';
    // The code serves as a text key only if it has a translation; without this one, the fallback
    // text would be taken.
    TestBed.inject(TranslateService).setTranslation('fr', { [key]: 'It is over.' });
    TestBed.inject(TranslateService).use('fr');
    await go('/donation/over');
    await answer('/csr-reward-points/over', { code: 2, message_code: key });
    expect([page.reason(), page.shown()]).toEqual([key, [0, 0, undefined, null, null]]);

    await go('/donation/closed');
    // No code this time, so the message of the answer becomes the reason.
    await answer('/csr-reward-points/closed', { code: 2, message: 'Closed since May.' });
    expect(page.reason()).toBe('Closed since May.');
    expect(alerts.show).not.toHaveBeenCalled();
  });
});
