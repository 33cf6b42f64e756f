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

/** Saves a PDF, given by its address or in base 64, in the phone's documents. Returns its path. */
export async function savePdf(pdf: string, name: string): Promise<string> {
  const file = { path: name, directory: Directory.Documents };
  if (!/^https?:/i.test(pdf)) {
    return (await Filesystem.writeFile({ ...file, data: pdf, recursive: true })).uri;
  }
  const { uri } = await Filesystem.getUri(file);
  await FileTransfer.downloadFile({ url: pdf, path: uri });
  return uri;
}

/** On iPhones, the promise waits until the member closes the document, or for ever if another one opens. */
export const openPdf = (filePath: string) =>
  FileOpener.open({ filePath, contentType: 'application/pdf' });

export const getPhoto = (options: PhotoOptions) =>
  Camera.getPhoto({ ...options, resultType: CameraResultType.DataUrl });

export const getPosition = (timeout: number) =>
  Geolocation.getCurrentPosition({ timeout, enableHighAccuracy: true });
