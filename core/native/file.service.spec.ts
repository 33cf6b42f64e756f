/*
 * Follows FileService's list of documents being saved, using a fake shell whose saves end only
 * when the test resolves them.
 */
import { TestBed } from '@angular/core/testing';
import { FileService } from './file.service';
import { NativeShellService } from './native-shell.service';

describe('documents on the phone', () => {
  it('are saved once at a time, but again while an earlier one is still open', async () => {
    const saved: ((path: string) => void)[] = [];
    // openPdf stays pending for good, so the first document counts as open until the test ends.
    const shell = {
      savePdf: vi.fn(() => new Promise<string>((resolve) => saved.push(resolve))),
      openPdf: vi.fn(() => new Promise<void>(() => undefined)),
    };
    TestBed.configureTestingModule({
      providers: [{ provide: NativeShellService, useValue: shell }],
    });
    const files = TestBed.inject(FileService);
    const tap = (address: string) => files.downloadFileForApp(address, 'paper.pdf');

    tap('/invoice');
    tap('/invoice');
    tap('/ticket');
    // The second tap on "/invoice" was ignored, as its address was already in the list.
    expect(files.saving()).toEqual(['/invoice', '/ticket']);
    expect(shell.savePdf).toHaveBeenCalledTimes(2);

    saved[0]('file:///invoice');
    await vi.waitFor(() => expect(shell.openPdf).toHaveBeenCalledWith('file:///invoice'));
    expect(files.saving()).toEqual(['/ticket']);
    // Accepted again, because the address leaves the list once saving ends, before openPdf is
    // called.
    tap('/invoice');
    expect(shell.savePdf).toHaveBeenCalledTimes(3);
  });
});
