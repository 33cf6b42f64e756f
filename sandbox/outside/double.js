// Stands for an outside script and does nothing but note that it ran, for journeys to see:
// `window.outsideScripts` holds the names in their order.
window.outsideScripts ??= [];
window.outsideScripts.push(
  new URL(document.currentScript.src).pathname.replace(/^.*\/outside\//, ''),
);
