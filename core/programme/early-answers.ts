declare global {
  interface Window {
    earlyAnswers?: Record<string, Promise<Response> | undefined>;
  }
}

/**
 * Like `fetch`, for what `index.html` has already requested while this script was on its way: the
 * first call takes that answer, so that nothing is fetched twice. Later calls are new attempts.
 */
export function fetchEarly(address: string, init: RequestInit): Promise<Response> {
  const answers = window.earlyAnswers ?? {};
  // The query only bypasses caches.
  const key = new URL(address, location.origin).href.split('?')[0];
  const answer = answers[key];
  delete answers[key];
  return answer ?? fetch(address, init);
}
