import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { throwError } from 'rxjs';
import { SeoService } from './seo.service';

describe('SeoService', () => {
  let seo: SeoService;
  const description = () =>
    document.querySelector<HTMLMetaElement>('meta[name=description]')?.content;

  beforeEach(() => {
    document.title = 'Site';
    document.querySelectorAll('meta').forEach((tag) => tag.remove());
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'fr' })] });
    seo = TestBed.inject(SeoService);
  });

  it('sets title and description on subscription', () => {
    TestBed.inject(TranslateService).setTranslation('fr', {
      meta: { title: { shop: 'Shop {{ name }}' }, description: { shop: 'All of {{ name }}' } },
    });
    const page$ = seo.setSeo('shop', { name: 'Park' });
    expect([seo.available$.value, document.title]).toEqual([true, 'Site']);

    const seen: unknown[] = [];
    seo.available$.subscribe((isAvailable) => seen.push(isAvailable));
    page$.subscribe((texts) => seen.push(texts));
    expect(seen).toEqual([true, false, { title: 'Shop Park', description: 'All of Park' }, true]);
    expect([document.title, description()]).toEqual(['Shop Park | Site', 'All of Park']);
  });

  it('changes nothing after a failure', () => {
    vi.spyOn(TestBed.inject(TranslateService), 'get').mockReturnValue(throwError(() => 'gone'));
    const failed = vi.fn();
    seo.setSeo('shop').subscribe({ error: failed });
    expect(failed).toHaveBeenCalledWith('gone');
    expect([seo.available$.value, document.title]).toEqual([true, 'Site']);
  });

  it.each([
    ['<p>D&eacute;j&agrave; <b>l&agrave;</b>&nbsp;</p>', 'Déjà là'],
    ['<br><img src="x">', ''],
    ['1 &amp;gt; 0', '1  0'],
    [` ${'a'.repeat(200)}`, 'a'.repeat(160)],
    [undefined, ''],
  ])('describes %j as "%s"', (html, text) => {
    expect(seo.getMetaDescription(html)).toBe(text);
  });
});
