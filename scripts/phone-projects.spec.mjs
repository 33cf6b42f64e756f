/*
 * Runs the real project generator twice in a temporary root that holds copies of the configuration
 * and pictures plus a small built site. The first run must create both platforms with their
 * permissions and plugins. The second must keep a hand-edited manifest while it refreshes the site
 * and the settings.
 */
import {
  cpSync,
  mkdtempSync,
  mkdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { expect, it, onTestFinished } from 'vitest';
import { makeProjects } from './phone-projects.mjs';

it('creates both phone projects, and keeps manual changes', () => {
  const root = mkdtempSync(join(tmpdir(), 'phone-'));
  onTestFinished(() => rmSync(root, { recursive: true }));
  for (const file of [
    'capacitor.config.ts',
    'package.json',
    'phone/icon.png',
    'phone/splash.png',
  ]) {
    cpSync(file, join(root, file));
  }
  // The generator starts the Capacitor CLI by a path relative to its root, so node_modules must be
  // reachable from there. A link spares copying it.
  symlinkSync(resolve('node_modules'), join(root, 'node_modules'));
  const site = join(root, 'dist/phone/browser');
  mkdirSync(site, { recursive: true });
  writeFileSync(join(site, 'index.html'), 'first <head></head>');
  const read = (file) => readFileSync(join(root, 'phone', file), 'utf8');

  makeProjects(root);
  const manifest = 'android/app/src/main/AndroidManifest.xml';
  expect(read(manifest)).toContain('android.permission.ACCESS_FINE_LOCATION');
  expect(read('android/capacitor.settings.gradle')).toContain('capacitor-camera');
  expect(read('ios/App/App/Info.plist')).toContain('NSCameraUsageDescription');
  expect(read('ios/App/CapApp-SPM/Package.swift')).toContain('CapacitorCamera');

  const settings = 'android/app/src/main/assets/capacitor.config.json';
  expect(read(settings)).not.toContain('localhost');

  writeFileSync(join(root, 'dist/phone/shows-local-site'), '');
  writeFileSync(join(root, 'phone', manifest), `${read(manifest)}<!-- by hand -->`);
  writeFileSync(join(site, 'index.html'), 'second <head></head>');
  makeProjects(root);
  expect(read(manifest)).toContain('by hand');
  expect(read(settings)).toContain('http://localhost:4200');
  for (const page of ['android/app/src/main/assets/public', 'ios/App/App/public']) {
    expect(read(`${page}/index.html`)).toContain('second');
  }
}, 180_000);
