/*
 * Feeds rows of events to a fresh `PaymentProgress`, which starts in 'loading', and compares only
 * the state at the end. Events without a move from the current state change nothing: in 'offered
 * submitted refused offered', the last two meet 'pending' and leave it as it is.
 */
import { PaymentProgress } from './payment-state';

describe('payment progress', () => {
  it.each([
    ['a transfer, or a card on the web', 'offered submitted', 'pending'],
    ['a double tap', 'offered submitted submitted', 'pending'],
    ['a press before there is anything to choose', 'submitted', 'loading'],
    ['a cart that cannot be paid', 'refused submitted', 'failed'],
    ['another try', 'refused restarted offered', 'choosing'],
    ['points that cannot be had', 'offered submitted stopped', 'choosing'],
    ['a transfer that was refused', 'offered submitted restarted offered', 'choosing'],
    ['a return from the payment page', 'offered submitted returned', 'checking'],
    ['a second return meanwhile', 'offered submitted returned returned', 'checking'],
    ['a return to an app that pays nothing', 'offered returned', 'choosing'],
    ['a payment given up', 'offered submitted returned restarted offered', 'choosing'],
    ['a silent bank', 'offered submitted returned undecided', 'unknown'],
    ['a bank that speaks late', 'offered submitted returned undecided returned', 'checking'],
    ['another way to pay after that', 'offered submitted returned undecided restarted', 'loading'],
    ['an answer that comes too late', 'offered submitted refused offered', 'pending'],
  ])('%s', (_, events, end) => {
    const progress = new PaymentProgress();
    // The cast only satisfies the compiler, since `split` yields plain strings. A misspelt event
    // would be ignored like one that does not fit, and the result of `tell` is not looked at.
    for (const event of events.split(' ')) progress.tell(event as 'offered');
    expect(progress.state()).toBe(end);
  });
});
