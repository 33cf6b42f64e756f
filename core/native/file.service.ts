import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { format } from 'date-fns';
import { Subject } from 'rxjs';
import { NativeShellService } from './native-shell.service';

/** Saves documents that members download. */
@Injectable({ providedIn: 'root' })
export class FileService {
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly shell = inject(NativeShellService);

  /** A document was asked for, and the phone could not show it. */
  readonly unsaved$ = new Subject<void>();

  static b64toBlob(this: void, b64Data: string, contentType = 'application/pdf'): Blob {
    const bytes = Uint8Array.from(atob(b64Data), (character) => character.charCodeAt(0));
    return new Blob([bytes], { type: contentType });
  }

  /** A PDF in base 64. The phone shell takes the address of one too. */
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
    // The browser reads it after the click.
    setTimeout(() => URL.revokeObjectURL(url), 60_000);
  }

  /** Keeps the document among those of the phone, where each has a name of its own, and opens it. */
  downloadFileForApp(content: string, filename: string): void {
    const name = `${format(new Date(), 'yyyy-MM-dd-HH-mm-ss')}-${filename}`;
    this.shell.saveAndOpen(content, name).catch((error: unknown) => {
      this.unsaved$.next();
      this.errorHandler.handleError(error);
    });
  }
}
