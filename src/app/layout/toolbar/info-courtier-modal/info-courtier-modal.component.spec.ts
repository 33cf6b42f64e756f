/*
 * Checks how the broker dialog turns a stored website into a link, by rendering the component with
 * that website as dialog data and reading the anchor back.
 */
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { provideTranslateService } from '@ngx-translate/core';
import { InfoCourtierModalComponent } from './info-courtier-modal.component';

// Columns are the stored website, the expected href and the expected text. A missing scheme
// becomes https, the text drops scheme and final slash, and a javascript: address keeps its text
// but gets no href.
it.each([
  ['https://www.broker.example/', 'https://www.broker.example/', 'www.broker.example'],
  ['http://broker.example/gent/', 'http://broker.example/gent/', 'broker.example/gent'],
  ['www.broker.example', 'https://www.broker.example/', 'www.broker.example'],
  ['javascript:alert(1)', null, 'javascript:alert(1)'],
])('the website "%s" of a broker leads to %s', (website, address, text) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: MAT_DIALOG_DATA, useValue: { website } },
      { provide: MatDialogRef, useValue: null },
    ],
  });
  const fixture = TestBed.createComponent(InfoCourtierModalComponent);
  fixture.detectChanges();
  const link = (fixture.nativeElement as HTMLElement).querySelector('a');
  // getAttribute gives null for an anchor without href; a missing anchor would give undefined and
  // fail.
  expect([link?.getAttribute('href'), link?.textContent]).toEqual([address, text]);
});
