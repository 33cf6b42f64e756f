/*
 * Adds the feedback script to the page, then calls its global once a second until both of its
 * elements are found in the body or the attempts run out. Enabling does nothing without a key and
 * a URL, or while the script element exists. Disabling ends the attempts first and then removes
 * the script element and both parts.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { filter, interval, Subscription, take, takeUntil } from 'rxjs';
import { ENVIRONMENT } from '../../programme/environment';
import { pageScript } from './page-script';

const SCRIPT_ID = 'mopinion-quvo';

/** Number of attempts to open the widget, one a second */
const ATTEMPTS = 30;

/** Loads the feedback widget. */
@Injectable({ providedIn: 'root' })
export class FeedbackWidgetService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  /** Set by the widget's script */
  private readonly globals = this.document.defaultView as {
    Pastease?: { load(key: string): void };
  };

  private loading = Subscription.EMPTY;

  enable(): void {
    const { mopinionApiKey, mopinionUrl } = this.environment;
    if (!mopinionApiKey || !mopinionUrl || this.document.getElementById(SCRIPT_ID)) return;
    this.document.head.append(pageScript(this.document, SCRIPT_ID, mopinionUrl));
    // The script may load late, or never.
    const shown$ = interval(500).pipe(filter(() => this.parts().every(Boolean)));
    // The first attempt comes after one second and the last after 30. An attempt made before the
    // script has set its global has no effect.
    this.loading = interval(1000)
      .pipe(take(ATTEMPTS), takeUntil(shown$))
      .subscribe(() => this.globals.Pastease?.load(mopinionApiKey));
  }

  disable(): void {
    this.loading.unsubscribe();
    this.document.getElementById(SCRIPT_ID)?.remove();
    this.parts().forEach((part) => part?.remove());
  }

  private parts(): (Element | null)[] {
    const { body } = this.document;
    return [body.querySelector('#surveyContent'), body.querySelector('.mopinion-survey-content')];
  }
}
