import { PROGRAM_ENVIRONMENT_MOCK } from '@core/samples/program.samples';

// Unit tests run in an empty page without the deployment block of index.html.
const block = document.createElement('script');
block.type = 'application/json';
block.id = 'deployment';
block.textContent = JSON.stringify(PROGRAM_ENVIRONMENT_MOCK);
document.head.append(block);

// jsdom has no layout.
Element.prototype.scrollIntoView = () => undefined;
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};

// Generous timeouts, for busy machines: lazy chunks may have to load first.
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
const { waitFor } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? { timeout: 20_000 });

// Test files share one page, so stubs and the address are reset.
afterEach(() => {
  vi.unstubAllGlobals();
  history.replaceState(null, '', '/');
});
