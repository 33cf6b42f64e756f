import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable, signal } from '@angular/core';
import { format } from 'date-fns';
import { Subject } from 'rxjs';
import { NativeShellService } from './native-shell.service';

/** Downloads documents in the browser; saves and opens them in the phone shell. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly shell = inject(NativeShellService);

  /** The documents that the phone is saving, by their address or content */
  readonly saving = signal<readonly string[]>([]);
  /** The phone could not save or open a document. */
  readonly unsaved$ = new Subject<void>();

  static b64toBlob(this: void, b64Data: string, contentType = 'application/pdf'): Blob {
    const bytes = Uint8Array.from(atob(b64Data), (character) => character.charCodeAt(0));
    return new Blob([bytes], { type: contentType });
  }

  /** `content` is a PDF in base 64; in the phone shell it may also be its address. */
  downloadFile(content: string, filename: string, isNativeApp = false): void {
    if (isNativeApp) this.downloadFileForApp(content, filename);
    else this.downloadFileForWeb(FileService.b64toBlob(content), filename);
  }

  downloadFileForWeb(content: Blob, filename: string): void {
    const url = URL.createObjectURL(content);
    const link = this.document.createElement('a');
    link.href = url;
    link.download = filename;
    link.click();
    // The browser reads the blob after the click.
    setTimeout(() => URL.revokeObjectURL(url), 60_000);
  }

  /** Ignores a document that is being saved. The date makes each file name unique. */
  downloadFileForApp(content: string, filename: string): void {
    if (this.saving().includes(content)) return;
    this.saving.update((saving) => [...saving, content]);
    const name = `${format(new Date(), 'yyyy-MM-dd-HH-mm-ss')}-${filename}`;
    this.shell
      .savePdf(content, name)
      .finally(() => this.saving.update((saving) => saving.filter((one) => one !== content)))
      .then((path) => this.shell.openPdf(path))
      .catch((error: unknown) => {
        this.unsaved$.next();
        this.errorHandler.handleError(error);
      });
  }
}
