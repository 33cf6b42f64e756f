import { Observable } from 'rxjs';
import type { NativeShellService } from '../../native/native-shell.service';

/** Emits each time the member returns from the payment page to the phone app. */
export const paymentPageReturns = (shell: NativeShellService): Observable<void> =>
  new Observable((subscriber) => {
    const comeBack = () => subscriber.next();
    // Android does not report that the in-app browser was closed.
    const listener = shell.isAndroid()
      ? shell.listenOnAppStateChange(({ isActive }) => isActive && comeBack())
      : shell.listenOnBrowserFinished(comeBack);
    return () => listener.remove();
  });
