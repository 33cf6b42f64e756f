/*
 * Checks how values are read from a JSON block in the page, using a minimal page object with only
 * the two members that the reader uses.
 */
import { readDeployment } from './deployment';

function pageWith(values: unknown): Document {
  const block = document.createElement('script');
  block.type = 'application/json';
  block.id = 'deployment';
  block.textContent = JSON.stringify(values);
  // This body is detached, so the block never enters the test runner's own document.
  const body = document.createElement('body');
  body.append(block);
  return {
    getElementById: (id: string) => body.querySelector(`#${id}`),
    location: { origin: 'https://members.example' },
  } as unknown as Document;
}

const values = {
  production: true,
  apiUrl: '/sandbox/api',
  trackerUrl: 'https://tracker.example/t',
  assetsPublicUrl: '/sandbox/assets',
};

describe('deployment values', () => {
  it('makes addresses of the site absolute and keeps those of other hosts', () => {
    expect(readDeployment(pageWith(values))).toEqual({
      production: true,
      apiUrl: 'https://members.example/sandbox/api',
      trackerUrl: 'https://tracker.example/t',
      assetsPublicUrl: 'https://members.example/sandbox/assets',
    });
  });

  it('names the value that is missing', () => {
    // `JSON.stringify` omits a key whose value is undefined, so the block lacks `apiUrl`
    // altogether.
    expect(() => readDeployment(pageWith({ ...values, apiUrl: undefined }))).toThrow('"apiUrl"');
  });
});
