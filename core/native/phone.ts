// What the phone can do for the site: fetched in the phone shell, and nowhere else.
export { FileOpener } from '@capacitor-community/file-opener';
export { App } from '@capacitor/app';
export { Browser } from '@capacitor/browser';
export { Camera, CameraResultType } from '@capacitor/camera';
export { FileTransfer } from '@capacitor/file-transfer';
export { Directory, Filesystem } from '@capacitor/filesystem';
export { Geolocation } from '@capacitor/geolocation';
export { SplashScreen } from '@capacitor/splash-screen';
