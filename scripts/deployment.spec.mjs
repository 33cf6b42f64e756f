/*
 * Checks `deployedIndex` against the real `src/index.html`, so changes to that page can fail these
 * tests. Each case varies a common set of values and looks at the resulting page or the error.
 */
import { readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { deployedIndex, valuesOf } from './deployment.mjs';

const page = readFileSync('src/index.html', 'utf8');
const defaults = JSON.parse(/id="deployment">([\s\S]*?)<\/script>/.exec(page)[1]);
/**
 * Overrides the page's defaults with two absolute addresses and a relative one, which should add
 * no origin to the policy.
 */
const values = {
  ...defaults,
  production: true,
  apiUrl: 'https://api.example/v1',
  trackerUrl: '/sandbox/tracker',
  assetsPublicUrl: 'https://assets.example/public',
};

describe('page of a deployment', () => {
  it('contains the values, and a policy that allows only their origins', () => {
    const deployed = deployedIndex(page, values);
    expect(deployed).toContain(JSON.stringify(values));
    // Paths such as `/v1` are dropped, and the closing semicolon proves that no further origin
    // follows.
    expect(deployed).toContain("connect-src 'self' https://api.example https://assets.example;");
    // One checksum for each of the page's five inline scripts: 32 bytes make 43 base64 characters
    // and one `=`. Adding or removing an inline script changes this number.
    expect(deployed).toMatch(/script-src 'self'( 'sha256-[\w+/]{43}='){5};/);
  });

  it('allows the further hosts of outside services, one by one', () => {
    const policyWith = (outsideSources) => deployedIndex(page, { ...values, outsideSources });
    const captcha = { 'script-src': ['https://static.captcha.example'] };
    expect(policyWith(captcha)).toMatch(/script-src 'self'[^;]* https:\/\/static.captcha.example;/);
    // In turn: a wildcard, a keyword, a bare scheme, and an address with a path.
    for (const refused of [
      'https://*.example',
      "'unsafe-inline'",
      'https:',
      'https://a.example/b',
    ]) {
      expect(() => policyWith({ 'script-src': [refused] }), refused).toThrow();
    }
    // The host is acceptable here, but `base-uri` is not a directive that may be extended.
    expect(() => policyWith({ 'base-uri': ['https://a.example'] })).toThrow();
  });

  it('escapes values that would end the script element', () => {
    const deployed = deployedIndex(page, { ...values, apiUrl: '/</script><script>alert(1)' });
    expect(deployed).not.toContain('<script>alert');
  });

  it('takes the optional values', () => {
    const optional = {
      storedDefaultLangCode: 'fr',
      mapId: 'streets',
      misc: { vorlpassUrl: 'https://pass.example' },
    };
    const deployed = deployedIndex(page, { ...values, ...optional });
    expect(valuesOf(deployed)).toEqual({ ...values, ...optional });
  });

  it('refuses values that are missing or unknown', () => {
    // Names are case-sensitive: `apiURL` is not `apiUrl`.
    expect(() => deployedIndex(page, { ...values, apiURL: 'x' })).toThrow('unknown [apiURL]');
    expect(() => deployedIndex(page, { production: true })).toThrow(/missing \[.*apiUrl/);
  });
});
