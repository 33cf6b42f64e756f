// The phone's plug-ins, loaded in the phone shell only.
import { FileOpener } from '@capacitor-community/file-opener';
import { Camera, CameraResultType, type ImageOptions } from '@capacitor/camera';
import { FileTransfer } from '@capacitor/file-transfer';
import { Directory, Filesystem } from '@capacitor/filesystem';
import { Geolocation } from '@capacitor/geolocation';

export { App } from '@capacitor/app';
export { Browser } from '@capacitor/browser';
export { SplashScreen } from '@capacitor/splash-screen';

export type PhotoOptions = Omit<ImageOptions, 'resultType'>;

/** Saves a PDF, given by its address or in base 64, in the phone's documents and opens it. */
export async function saveAndOpen(pdf: string, name: string): Promise<void> {
  const file = { path: name, directory: Directory.Documents };
  let filePath: string;
  if (/^https?:/i.test(pdf)) {
    filePath = (await Filesystem.getUri(file)).uri;
    await FileTransfer.downloadFile({ url: pdf, path: filePath });
  } else {
    filePath = (await Filesystem.writeFile({ ...file, data: pdf, recursive: true })).uri;
  }
  await FileOpener.open({ filePath, contentType: 'application/pdf' });
}

export const getPhoto = (options: PhotoOptions) =>
  Camera.getPhoto({ ...options, resultType: CameraResultType.DataUrl });

export const getPosition = (timeout: number) =>
  Geolocation.getCurrentPosition({ timeout, enableHighAccuracy: true });
