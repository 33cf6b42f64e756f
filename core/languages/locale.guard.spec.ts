/*
 * Opens guarded routes while the language check is still pending, then ends the check and looks at
 * the final address and the ChangeLang actions. No effects are provided, so a ChangeLang is
 * recorded but nothing carries it out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore, ScannedActionsSubject, Store, type Action } from '@ngrx/store';
import { appReducers } from '../startup/app-reducers';
import { ChangeLang, SetLangSuccess } from './lang.actions';
import { LANG_LIST } from '../programme/language.model';
import { LocaleGuard } from './locale.guard';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent {}

const [french, dutch] = LANG_LIST;

describe('LocaleGuard', () => {
  // French is selected in each case, so only the Dutch route asks for a change. "/not-found" has
  // no locale to compare.
  it.each([
    ['/fr', []],
    ['/nl', [ChangeLang({ language: dutch, brothers: [] })]],
    ['/not-found', []],
  ])('waits for the language, then allows %s', async (address, changes) => {
    const guarded = { canActivate: [LocaleGuard], component: PageComponent };
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideRouter([
          { path: 'fr', data: { locale: 'fr' }, ...guarded },
          { path: 'nl', data: { locale: 'nl' }, ...guarded },
          { path: 'not-found', ...guarded },
        ]),
      ],
    });
    const dispatched: Action[] = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => dispatched.push(action));

    // Not awaited here: it resolves only after the navigation, which needs the dispatch below.
    const opening = RouterTestingHarness.create(address);
    // Gives the navigation time to reach the guard, so that the next check shows it waiting.
    await new Promise((resolve) => setTimeout(resolve));
    expect(TestBed.inject(Router).currentNavigation()).not.toBeNull();
    TestBed.inject(Store).dispatch(SetLangSuccess(french));
    await opening;
    expect(TestBed.inject(Router).url).toBe(address);
    expect(dispatched.filter(({ type }) => type === ChangeLang.type)).toEqual(changes);
  });
});
