/*
 * Drives the directive through a host component with the real attempts and captcha services; the
 * alerts, the environment and the captcha's script are replaced. The host starts an attempt while
 * its trigger is true and logs what comes out: a token, or true for an attempt that ends without
 * one. Fake timers spare the real waiting, and `captcha.load()` plays the moment when the script
 * calls back, so it has to follow `setUp()`.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PROGRAM_ENVIRONMENT_MOCK } from '../../samples/program.samples';
import { AlertService } from '../../screens/alerts/alert.service';
import { ENVIRONMENT } from '../../programme/environment';
import { ReCaptchaDirective } from './re-captcha.directive';
import { ReCaptchaService, type ReCaptchaConfiguration } from './re-captcha.service';

/**
 * An expiration logs true and sets the trigger to false, which destroys the div and with it the
 * attempt. A token leaves the trigger as it is, so a test must reset it before the next attempt.
 */
@Component({
  imports: [ReCaptchaDirective],
  template: `
    @if (trigger()) {
      <div
        [coreReCaptcha]="trigger()"
        (resultChange)="log.push($event)"
        (expirationChange)="log.push($event); trigger.set(!$event)"
      ></div>
    }
  `,
})
class HostComponent {
  readonly trigger = signal(true);
  readonly log: unknown[] = [];
}

const page = window as unknown as Record<string, unknown>;
/**
 * Finds the script by the start of the address that `setUp` configures; null once it is removed.
 */
const script = () => document.querySelector<HTMLScriptElement>('script[src^="https://captcha"]');

/** Stands in for the captcha's script. Its widgets remain after the script is removed. */
class Captcha {
  /**
   * A widget's index is its id: `render` returns the new length minus one, so the first widget is
   * 0.
   */
  readonly widgets: ReCaptchaConfiguration[] = [];
  readonly executed: unknown[] = [];
  /**
   * Calls back at once, so that a test can use the widget right after `load()`.
   */
  ready = (callback: () => void) => callback();
  render = (element: HTMLElement, configuration: ReCaptchaConfiguration) => {
    if (!element.isConnected) throw new Error('Nowhere to render');
    return this.widgets.push(configuration) - 1;
  };
  execute = (widget: unknown) => this.executed.push(widget);

  load(): void {
    // The global comes first: the callback renders at once and reads it from the page.
    page['grecaptcha'] = this;
    (page['reCaptchaLoad'] as () => void)();
  }
}

describe('ReCaptchaDirective', () => {
  let captcha: Captcha;
  const alerts = { show: vi.fn() };

  function setUp() {
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alerts },
        {
          provide: ENVIRONMENT,
          useValue: {
            ...PROGRAM_ENVIRONMENT_MOCK,
            reCaptchaUrl: 'https://captcha.test/api.js',
            reCaptchaSiteKey: 'site',
          },
        },
      ],
    });
    // The trigger starts as true, so the first change detection already starts an attempt and adds
    // the script.
    const fixture = TestBed.createComponent(HostComponent);
    fixture.autoDetectChanges();
    return { fixture, host: fixture.componentInstance, service: TestBed.inject(ReCaptchaService) };
  }

  beforeEach(() => {
    vi.useFakeTimers();
    // The service logs failures to render or execute, which some cases cause on purpose.
    vi.spyOn(console, 'error').mockReturnValue();
    captcha = new Captcha();
    alerts.show.mockReset();
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
    // These containers hang on the body, outside the fixture, and would otherwise stay for the
    // next test.
    document.querySelectorAll('.challenge').forEach((challenge) => challenge.remove());
  });

  it('returns a new token for each attempt, from a new widget', async () => {
    const { fixture, host, service } = setUp();
    const tokens: unknown[] = [];
    service.reCaptchaToken$.subscribe((token) => tokens.push(token));

    for (const token of ['first', 'second']) {
      host.trigger.set(true);
      fixture.detectChanges();
      expect(script()?.src).toBe(
        'https://captcha.test/api.js?onload=reCaptchaLoad&render=explicit',
      );
      // The second script has not called back yet, so the one widget is still that of the first
      // round.
      expect(captcha.widgets).toHaveLength(token === 'first' ? 0 : 1);
      captcha.load();
      const widget = captcha.widgets.at(-1);
      expect(widget).toMatchObject({ size: 'invisible', sitekey: 'site' });
      widget?.callback(token);
      // The attempt has its token already: a late expiry must add nothing to the log.
      widget?.['expired-callback']();
      host.trigger.set(false);
      fixture.detectChanges();
    }

    expect(captcha.executed).toEqual([0, 1]);
    // One null from the subscription itself, then each token followed by the null of its clean-up.
    expect(tokens).toEqual([null, 'first', null, 'second', null]);
    expect(host.log).toEqual(['first', 'second']);
    expect([script(), page['reCaptchaLoad'], page['grecaptcha']]).toEqual([null, undefined, null]);
    expect(vi.getTimerCount()).toBe(0);
  });

  // The 30 seconds exceed the timeout of 20, which starts anew when the script has loaded.
  it.each<[string, () => void]>([
    ['its script does not load', () => script()?.onerror?.(new Event('error'))],
    ['its script never answers', () => vi.advanceTimersByTime(30_000)],
    [
      'its widget never answers',
      () => {
        captcha.load();
        vi.advanceTimersByTime(30_000);
      },
    ],
    [
      'it cannot render',
      () => {
        captcha.render = () => {
          throw new Error('Rendered already');
        };
        captcha.load();
      },
    ],
    [
      'it cannot execute',
      () => {
        captcha.execute = () => {
          throw new Error('No widget');
        };
        captcha.load();
      },
    ],
    [
      'it reports an error',
      () => {
        captcha.load();
        captcha.widgets[0]['error-callback']();
        captcha.widgets[0]['expired-callback']();
      },
    ],
  ])('shows an error and ends when %s', async (_, fail) => {
    const { fixture, host } = setUp();
    fail();
    // The failure has set the trigger to false; this pass removes the div and so runs the
    // attempt's clean-up.
    fixture.detectChanges();
    expect(alerts.show).toHaveBeenCalledOnce();
    expect(host.log).toEqual([true]);
    expect(host.trigger()).toBe(false);
    expect(script()).toBeNull();
    expect(vi.getTimerCount()).toBe(0);
  });

  it.each([
    ['without a token when the member closes the challenge', undefined, true],
    ['with the token of a solved challenge, which disappears first', 'human', 'human'],
  ])('ends %s', async (_, token, result) => {
    const challenge = (opacity: string) => {
      const container = document.createElement('div');
      container.className = 'challenge';
      container.style.opacity = opacity;
      // The watcher reads the opacity two parents above the iframe, hence the inner div.
      container.innerHTML = '<div><iframe src="about:blank?recaptcha/api2/bframe"></iframe></div>';
      document.body.append(container);
      return container;
    };
    // In the page before the attempt starts, so the watcher counts it as an earlier one and
    // ignores its changes.
    const old = challenge('1');
    const { host } = setUp();
    captcha.load();
    // The challenge is hidden at first.
    const current = challenge('0');
    const change = async (container: HTMLElement, opacity: string) => {
      // Mutation observers report in a microtask. The first wait delivers earlier changes
      // separately, the second delivers this one before the log is read.
      await Promise.resolve();
      container.style.opacity = opacity;
      await Promise.resolve();
      return host.log;
    };
    expect(await change(old, '0')).toEqual([]);
    expect(await change(current, '1')).toEqual([]);
    expect(await change(current, '0')).toEqual([]);
    if (token) captcha.widgets[0].callback(token);
    // Without a token the delay of 1000 ms runs out and logs true. With one, the attempt has
    // already ended and its timer is cleared.
    vi.advanceTimersByTime(1000);
    expect(host.log).toEqual([result]);
    expect(alerts.show).not.toHaveBeenCalled();
  });
});
