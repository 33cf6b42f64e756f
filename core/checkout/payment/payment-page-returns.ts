import { Observable } from 'rxjs';
import type { NativeShellService } from '../../native/native-shell.service';

/** In the phone shell: each time that the member comes back from the payment page. */
export const paymentPageReturns = (shell: NativeShellService): Observable<void> =>
  new Observable((subscriber) => {
    const comeBack = () => subscriber.next();
    // Android does not tell that its browser was closed.
    const listener = shell.isAndroid()
      ? shell.listenOnAppStateChange(({ isActive }) => isActive && comeBack())
      : shell.listenOnBrowserFinished(comeBack);
    return () => listener.remove();
  });
