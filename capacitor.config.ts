import type { CapacitorConfig } from '@capacitor/cli';
import { existsSync } from 'node:fs';

/** The phone app: what `npm run phone` makes its projects from. */
export default {
  appId: 'be.odalie.club',
  appName: 'Club Odalie',
  webDir: 'dist/phone/browser',
  android: { path: 'phone/android' },
  ios: { path: 'phone/ios' },
  backgroundColor: '#faf7f1',
  plugins: {
    // The site hides it as soon as it starts.
    SplashScreen: { launchShowDuration: 3000, androidScaleType: 'CENTER_CROP' },
  },
  // `npm run phone` leaves this file when it builds without a deployment: the app then shows the site of
  // `npm start`. A later `npx cap sync` finds what the last build chose.
  server: existsSync('dist/phone/shows-local-site')
    ? { url: 'http://localhost:4200', cleartext: true }
    : undefined,
} satisfies CapacitorConfig;
