import { InjectionToken } from '@angular/core';

/** What differs from one deployment of the site to the next; docs/deployment.md explains each value. */
export interface Deployment {
  readonly production: boolean;
  readonly apiUrl: string;
  readonly trackerUrl: string;
  readonly assetsPublicUrl: string;
}

/** How the platform's services reach the values, which the client reads from its page. */
export const DEPLOYMENT = new InjectionToken<Deployment>('deployment');

/** Reads the values from the page. Addresses may be written relative to the site; they come out absolute. */
export function readDeployment(page: Document): Deployment {
  const text = page.getElementById('deployment')?.textContent;
  if (!text) {
    throw new Error('The page holds no deployment values (script#deployment).');
  }
  const values = JSON.parse(text) as Record<string, unknown>;
  const address = (name: string): string => {
    const value = values[name];
    if (typeof value !== 'string' || value === '') {
      throw new Error(`Deployment value "${name}" is missing.`);
    }
    return new URL(value, page.location.origin).href;
  };
  return {
    // Only a plain `true` counts, so that a forgotten value never passes for production.
    production: values['production'] === true,
    apiUrl: address('apiUrl'),
    trackerUrl: address('trackerUrl'),
    assetsPublicUrl: address('assetsPublicUrl'),
  };
}
