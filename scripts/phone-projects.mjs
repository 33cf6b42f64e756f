// Creates and updates the Android and iOS projects of the phone app.
import { spawnSync } from 'node:child_process';
import {
  copyFileSync,
  existsSync,
  readdirSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';

/** Reasons that iOS shows when the app asks for a permission. */
const reasons = {
  NSCameraUsageDescription:
    'Pour joindre une photo à votre recommandation. · Om een foto bij uw aanbeveling te voegen.',
  NSPhotoLibraryUsageDescription:
    'Pour joindre une photo à votre recommandation. · Om een foto bij uw aanbeveling te voegen.',
  NSLocationWhenInUseUsageDescription:
    'Pour vous montrer les partenaires les plus proches. · Om u de partners in uw buurt te tonen.',
};
const permissions = [
  'android:name="android.permission.ACCESS_COARSE_LOCATION"',
  'android:name="android.permission.ACCESS_FINE_LOCATION"',
  // Needed by older Android versions to save documents.
  'android:name="android.permission.READ_EXTERNAL_STORAGE" android:maxSdkVersion="29"',
  'android:name="android.permission.WRITE_EXTERNAL_STORAGE" android:maxSdkVersion="29"',
];

/** Creates missing projects and copies the built site. Manual changes of the projects stay. */
export function makeProjects(root) {
  const capacitor = (args, options) =>
    spawnSync(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', ...args], {
      cwd: root,
      ...options,
    });
  for (const [platform, complete] of Object.entries({ android, ios })) {
    const project = join(root, 'phone', platform);
    if (!existsSync(project)) {
      // Fails for iOS without CocoaPods, which is not needed; `complete` checks the result.
      capacitor(['add', platform, '--packagemanager', 'SPM']);
      try {
        complete(project, join(root, 'phone'));
      } catch (error) {
        // An incomplete project would be kept by the next run.
        rmSync(project, { recursive: true, force: true });
        throw error;
      }
    }
    const { status } = capacitor(['sync', platform], { stdio: 'inherit' });
    if (status !== 0) {
      throw new Error(`The ${platform} project could not be made.`);
    }
  }
}

function android(project, pictures) {
  const main = join(project, 'app/src/main');
  const lines = permissions.map((permission) => `    <uses-permission ${permission} />\n`);
  edit(join(main, 'AndroidManifest.xml'), '</manifest>', `${lines.join('')}</manifest>`);

  const resources = join(main, 'res');
  for (const folder of readdirSync(resources)) {
    if (/^drawable-(land|port)-/.test(folder)) {
      rmSync(join(resources, folder), { recursive: true });
    }
    if (/^mipmap-.*dpi$/.test(folder)) {
      for (const icon of readdirSync(join(resources, folder))) {
        copyFileSync(join(pictures, 'icon.png'), join(resources, folder, icon));
      }
    }
  }
  copyFileSync(join(pictures, 'splash.png'), join(resources, 'drawable/splash.png'));
  edit(join(resources, 'values/ic_launcher_background.xml'), '#FFFFFF', '#faf7f1');
  // Phones crop the icon by up to a third.
  for (const icon of ['ic_launcher.xml', 'ic_launcher_round.xml']) {
    edit(
      join(resources, 'mipmap-anydpi-v26', icon),
      '<foreground android:drawable="@mipmap/ic_launcher_foreground"/>',
      '<foreground>\n        <inset android:drawable="@mipmap/ic_launcher_foreground" android:inset="16%"/>\n    </foreground>',
    );
  }
}

function ios(project, pictures) {
  const app = join(project, 'App/App');
  const entries = Object.entries(reasons).map(
    ([key, text]) => `\t<key>${key}</key>\n\t<string>${text}</string>\n`,
  );
  edit(join(app, 'Info.plist'), /<\/dict>\s*<\/plist>/, (end) => entries.join('') + end);

  const assets = join(app, 'Assets.xcassets');
  copyFileSync(join(pictures, 'icon.png'), join(assets, 'AppIcon.appiconset/AppIcon-512@2x.png'));
  const splash = join(assets, 'Splash.imageset');
  for (const picture of readdirSync(splash).filter((name) => name.endsWith('.png'))) {
    copyFileSync(join(pictures, 'splash.png'), join(splash, picture));
  }
}

/** Fails if `place` is missing, as it may be after an update of the shell. */
function edit(file, place, text) {
  const before = readFileSync(file, 'utf8');
  const after = before.replace(place, text);
  if (after === before) {
    throw new Error(`${file} holds no ${place}.`);
  }
  writeFileSync(file, after);
}
