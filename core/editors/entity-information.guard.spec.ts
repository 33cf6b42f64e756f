/*
 * Checks which page type and parameter the guard reports to the editors' toolbar, and that it lets
 * the navigation through before the rights are known. Each case enters the route first and
 * supplies the editable page types afterwards, which is when the guard's waiting subscription
 * fires.
 */
import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRouteSnapshot, type RouterStateSnapshot } from '@angular/router';
import { EntityInformationService } from './entity-information.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { AuthenticationService } from '../session/authentication.service';
import { SettingsService } from '../programme/settings.service';
import { EntityInformationGuard } from './entity-information.guard';

describe('EntityInformationGuard', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthenticationService, useValue: {} },
        { provide: HttpClient, useValue: {} },
      ],
    });
  });

  // The query is cut off before the last path segment is taken. A payment page reports the
  // programme's id instead: 42 from the definition, or 9 when programId is set and replaces the 0.
  it.each([
    ['partner', '/fr/partner-detail/la-boussole', 42, undefined, 'la-boussole'],
    ['partner', '/fr/partner-detail/la-boussole?from=home', 42, undefined, 'la-boussole'],
    ['payment', '/fr/quvo-cart/payment', 42, undefined, '42'],
    ['payment', '/fr/quvo-cart/payment', 0, 9, '9'],
  ])('%s at %s (programme %s or %s) is %s', (state, url, id, programId, param) => {
    const editor = TestBed.inject(EntityInformationService);
    const enter = () => {
      const route = Object.assign(new ActivatedRouteSnapshot(), { data: { state } });
      return TestBed.runInInjectionContext(() =>
        EntityInformationGuard(route, { url } as RouterStateSnapshot),
      );
    };
    // The guard may write programId into definition.id, so each case gets its own copy of the
    // sample definition.
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      programId,
      definition: { ...PROGRAM_DEFINITION_MOCK, id },
    });

    expect(enter()).toBe(true);
    expect(editor.isEditable$.value).toBe(false);

    editor.eligibleStates$.next(['partner', 'payment']);
    expect(editor.isEditable$.value).toBe(true);
    expect(editor.editableParams.state$.value).toBe(state);
    expect(editor.editableParams.param$.value).toBe(param);
  });
});
