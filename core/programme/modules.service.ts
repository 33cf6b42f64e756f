import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, map, take, type Observable } from 'rxjs';
import type { ProgramDefinition, ProgramModule } from './program-definition.model';
import { SettingsService } from './settings.service';

export type ModulesMode = 'and' | 'or';

/** Answers every question about the programme's feature switches. */
@Injectable({ providedIn: 'root' })
export class ModulesService {
  private readonly settings = inject(SettingsService);

  /** Null until the programme's modules are known; a programme without modules has an empty map. */
  readonly modulesEnabled$ = new BehaviorSubject<Record<string, ProgramModule> | null>(null);

  /** Makes the modules' values readable. Called once, when the application is set up. */
  initModules(): void {
    this.settings
      .getSettingOnce()
      .subscribe(({ definition }) => this.modulesEnabled$.next(definition.modules ?? {}));
  }

  /** One answer: whether all ("and") or any ("or") of the modules are on. */
  checkModulesEnabled(codes: readonly string[], mode: ModulesMode = 'and'): Observable<boolean> {
    return this.check(codes, mode, 'enabled');
  }

  /** One answer: whether all ("and") or any ("or") of the modules are off. */
  checkModulesDisabled(codes: readonly string[], mode: ModulesMode = 'and'): Observable<boolean> {
    return this.check(codes, mode, 'disabled');
  }

  /** The module's own settings, or null when it is off, given once: waits for them, then completes. */
  getModuleValueOnce(code: string): Observable<Record<string, unknown> | null> {
    return this.getModuleValue(code).pipe(take(1));
  }

  /** The module's own settings, or null when it is off, and every later change. Never completes. */
  getModuleValue(code: string): Observable<Record<string, unknown> | null> {
    return this.modulesEnabled$.pipe(
      filter((modules) => modules !== null),
      map((modules) => {
        const module = modules[code];
        return module?.is_enabled ? (module.value ?? null) : null;
      }),
    );
  }

  private check(
    codes: readonly string[],
    mode: ModulesMode,
    wanted: 'enabled' | 'disabled',
  ): Observable<boolean> {
    return this.settings
      .getSettingOnce()
      .pipe(map(({ definition }) => modulesPass(definition.modules, codes, mode, wanted)));
  }
}

/** Whether all ("and") or any ("or") of the modules are as wanted. Nobody passes without a list of modules. */
export function modulesPass(
  modules: ProgramDefinition['modules'],
  codes: readonly string[],
  mode: ModulesMode,
  wanted: 'enabled' | 'disabled',
): boolean {
  if (!modules) return false;
  const passes = (code: string) => !!modules[code]?.is_enabled === (wanted === 'enabled');
  return mode === 'and' ? codes.every(passes) : codes.some(passes);
}
