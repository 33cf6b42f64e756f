import type { CapacitorConfig } from '@capacitor/cli';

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
  // Without a deployment, the app shows the site that `npm start` runs beside it.
  server: process.env['DEPLOYMENT'] ? undefined : { url: 'http://localhost:4200', cleartext: true },
} satisfies CapacitorConfig;
