import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';

export type Platform = 'ios' | 'android';

interface PhoneCall {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, unknown>;
}

/** Answers by plug-in and method. An error rejects the call. */
type Answers = Readonly<Record<string, unknown>>;

/** The script that the phone shell adds to the page. */
const bridge = readFileSync(
  'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  'utf8',
);

/** Methods that the shell announces to the page, by plug-in. */
const plugins: Readonly<Record<string, readonly string[]>> = {
  App: ['exitApp', 'getInfo', 'removeAllListeners'],
  Browser: ['open', 'close'],
  Camera: ['getPhoto'],
  FileOpener: ['open'],
  FileTransfer: ['downloadFile'],
  Filesystem: ['getUri', 'writeFile'],
  Geolocation: ['getCurrentPosition'],
  SplashScreen: ['hide'],
};

const usual: Answers = {
  'App.getInfo': { version: '2.4.0' },
  'Filesystem.getUri': { uri: 'file:///documents/paper' },
  'Filesystem.writeFile': { uri: 'file:///documents/paper' },
};

/** Simulates the phone shell: the real bridge script, with answers from the journey. */
export class Phone {
  private readonly received: PhoneCall[] = [];

  private constructor(
    private readonly page: Page,
    /** May be changed during the journey. */
    readonly answers: Record<string, unknown>,
  ) {}

  /** Call it before the site opens. */
  static async around(page: Page, platform: Platform, answers: Answers = {}): Promise<Phone> {
    const phone = new Phone(page, { ...usual, ...answers });
    await page.exposeFunction('tellPhone', (call: PhoneCall) => phone.answer(call));
    const methods = (names: readonly string[]) => [
      { name: 'addListener' },
      { name: 'removeListener' },
      ...names.map((name) => ({ name, rtype: 'promise' })),
    ];
    const headers = Object.entries(plugins).map(([name, names]) => ({
      name,
      methods: methods(names),
    }));
    await page.addInitScript({
      content: `
        const postMessage = (call) => tellPhone(typeof call === 'string' ? JSON.parse(call) : call);
        window.prompt = () => 'false';
        if (${platform === 'ios'}) window.webkit = { messageHandlers: { bridge: { postMessage } } };
        else window.androidBridge = { postMessage };
        window.Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(headers)} };
        ${bridge}`,
    });
    return phone;
  }

  /** Options of the received calls, oldest first. */
  calls(method: string): Record<string, unknown>[] {
    return this.received.filter((call) => nameOf(call) === method).map(({ options }) => options);
  }

  /** Sends an event of the phone to the site. */
  async happens(event: string, data: unknown = {}): Promise<void> {
    const listeners = this.received.filter(
      ({ methodName, options }) => methodName === 'addListener' && options['eventName'] === event,
    );
    for (const call of listeners) await this.reply(call, data);
  }

  private async answer(call: PhoneCall): Promise<void> {
    this.received.push(call);
    if (!/Listener$/.test(call.methodName)) await this.reply(call, this.answers[nameOf(call)]);
  }

  private async reply({ callbackId }: PhoneCall, data: unknown): Promise<void> {
    const outcome =
      data instanceof Error
        ? { success: false, error: { message: data.message } }
        : { success: true, data };
    await this.page.evaluate((result) => Object(window).Capacitor.fromNative(result), {
      callbackId,
      ...outcome,
    });
  }
}

const nameOf = ({ pluginId, methodName }: PhoneCall) => `${pluginId}.${methodName}`;
