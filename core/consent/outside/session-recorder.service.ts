/*
 * Inserts the recorder's script when an id and a URL are configured and the current path is
 * listed, or when the app is recorded on every page. Each call of `enable` judges the path anew
 * and removes the script element if the page does not qualify. Until the script has loaded,
 * commands collect in a queue on the window.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../../programme/environment';
import { pageScript } from './page-script';

/** Globals that the recorder's script expects */
interface RecorderGlobals {
  hj?: CommandQueue;
  _hjSettings?: { hjid: string; hjsv: number };
}
interface CommandQueue {
  (...command: unknown[]): void;
  q?: unknown[][];
}

const SCRIPT_ID = 'hj-quvo';
const RECORDER_VERSION = 6;
const RECORDED_PAGES = ['/home-connected', '/fr/home-connected', '/nl/home-connected'];
/** The app whose pages are all recorded */
const RECORDED_APP = 'tolvar';

/** Loads the session recorder on the member's home. */
@Injectable({ providedIn: 'root' })
export class SessionRecorderService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = this.document.defaultView as RecorderGlobals;

  enable(): void {
    const { hotjarId, hotjarUrl, appName } = this.environment;
    const recorded =
      RECORDED_PAGES.includes(this.document.location.pathname) || appName === RECORDED_APP;
    if (!hotjarId || !hotjarUrl || !recorded) {
      this.disable();
      return;
    }
    if (this.document.getElementById(SCRIPT_ID)) return;
    // An `hj` that is already on the window is kept, so adding the element again does not replace
    // it.
    const queue: CommandQueue = (this.globals.hj ??= (...command) => {
      (queue.q ??= []).push(command);
    });
    this.globals._hjSettings = { hjid: hotjarId, hjsv: RECORDER_VERSION };
    const address = `${hotjarUrl.replace(':id', hotjarId)}?sv=${RECORDER_VERSION}`;
    this.document.head.append(pageScript(this.document, SCRIPT_ID, address));
    // On a new queue this stores one empty command, so `q` is an array before the script runs.
    queue();
  }

  disable(): void {
    this.document.getElementById(SCRIPT_ID)?.remove();
  }
}
