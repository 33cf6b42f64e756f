import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { readEnvironment } from './environment';

/**
 * Offers only what readEnvironment touches: the text of the "deployment" element and the origin.
 */
function pageWith(values: unknown): Document {
  const block = { textContent: JSON.stringify(values) };
  return {
    getElementById: (id: string) => (id === 'deployment' ? block : null),
    location: { origin: 'https://members.example' },
  } as unknown as Document;
}

describe('deployment values', () => {
  it('resolves relative URLs, and keeps absolute ones', () => {
    const environment = readEnvironment(
      pageWith({
        ...PROGRAM_ENVIRONMENT_MOCK,
        apiUrl: '/sandbox/api/',
        trackerUrl: 'https://tracker.example/t',
        settings: [
          { apiKey: 'url', postPaymentUrls: { success: '/fr/paid', error: '/fr/failed' } },
        ],
        bugherdUrl: '/widget.js',
      }),
    );
    // "/sandbox/api/" gains the origin and loses its trailing slash. Addresses nested in the
    // settings list are resolved too, while an empty hotjarUrl stays empty, so it isn't turned
    // into the origin.
    expect(environment).toMatchObject({
      apiUrl: 'https://members.example/sandbox/api',
      trackerUrl: 'https://tracker.example/t',
      settings: [
        {
          apiKey: 'url',
          postPaymentUrls: {
            success: 'https://members.example/fr/paid',
            error: 'https://members.example/fr/failed',
          },
        },
      ],
      bugherdUrl: 'https://members.example/widget.js',
      hotjarUrl: '',
    });
  });

  it('throws with the name of a missing value', () => {
    expect(() => readEnvironment(pageWith({ ...PROGRAM_ENVIRONMENT_MOCK, apiUrl: '' }))).toThrow(
      '"apiUrl"',
    );
  });
});
