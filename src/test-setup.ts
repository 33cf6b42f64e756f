import { PROGRAM_ENVIRONMENT_MOCK } from '@core/samples/program.samples';

// Unit tests run in an empty page: give it a deployment block like the one that index.html holds.
const block = document.createElement('script');
block.type = 'application/json';
block.id = 'deployment';
block.textContent = JSON.stringify(PROGRAM_ENVIRONMENT_MOCK);
document.head.append(block);

// Nothing is drawn here, so there is nowhere to scroll to.
Element.prototype.scrollIntoView = () => undefined;

// What a test waits for may have to be fetched first, and a busy machine is slow, not wrong.
const { waitFor } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? { timeout: 4000 });

// The test files of a run share one page: neither what one of them stands in for nor where it has gone
// must reach the next.
afterEach(() => {
  vi.unstubAllGlobals();
  history.replaceState(null, '', '/');
});
