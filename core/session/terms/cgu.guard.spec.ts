/*
 * Runs the guard in a started session against a fake HTTP backend and compares the text of what it
 * emits. `ask` signs a member in, switches the programme's `cgu` module on or off and collects the
 * answers. The tests then either answer the verify request themselves or check that none was sent.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, type RouterStateSnapshot, UrlTree } from '@angular/router';
import type { Observable } from 'rxjs';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { LoginCheckSuccess } from '../login.actions';
import { startSession } from '../session.testing';
import { SettingsService } from '../../programme/settings.service';
import { CguGuard } from './cgu.guard';

function ask(hasTerms: boolean): string[] {
  startSession([]).store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'token' }));
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: {
      ...PROGRAM_DEFINITION_MOCK,
      modules: { cgu: { is_enabled: hasTerms, value: null } },
    },
  });
  const answers: string[] = [];
  // The guard calls `inject`, so it needs an injection context. It takes no parameters, hence the
  // empty route objects.
  const answer = TestBed.runInInjectionContext(() =>
    CguGuard({} as ActivatedRouteSnapshot, {} as RouterStateSnapshot),
  ) as Observable<boolean | UrlTree>;
  // A `UrlTree` turns into its address, so one text comparison covers true, false and the
  // redirect.
  answer.subscribe((given) => answers.push(String(given)));
  return answers;
}

describe('CguGuard', () => {
  // The last row has no flag at all: the route stays closed, but without a redirect.
  it.each([
    [{ isUpToDate: true }, 'true'],
    [{ isUpToDate: false }, '/accept-cgu'],
    [{}, 'false'],
  ])('with the status %o returns %s', (status, expected) => {
    const answers = ask(true);
    TestBed.inject(HttpTestingController)
      .expectOne('http://api.test/fr/sample-key/cgu/verify')
      .flush(status);
    expect(answers).toEqual([expected]);
  });

  it('allows everyone if the programme has no terms', () => {
    expect(ask(false)).toEqual(['true']);
    TestBed.inject(HttpTestingController).verify();
  });
});
