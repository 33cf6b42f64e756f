/* global document, innerHeight, innerWidth, requestAnimationFrame */
/** Runs in the page: follows the link, if any, and measures the time until the heading is drawn. */
export function headingShows(path) {
  const heading = () => document.querySelector('main h1');
  /** The heading may lie below the window, but nothing may cover the page. */
  const isSeen = () =>
    heading().checkVisibility({ visibilityProperty: true }) &&
    !document
      .elementFromPoint(innerWidth / 2, innerHeight / 2)
      ?.closest('#start-cover, .main-loader');
  const before = path && heading()?.innerText;
  const start = path ? performance.now() : 0;
  if (path) {
    document.querySelector(`a[href="${path}"]`).click();
  }
  return new Promise((done) => {
    const look = () => {
      const text = heading()?.innerText;
      if (text && text !== before && isSeen()) {
        // A new task starts after the frame is painted.
        setTimeout(() => done(performance.now() - start));
      } else {
        requestAnimationFrame(look);
      }
    };
    requestAnimationFrame(look);
  });
}
