import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, map, take, type Observable } from 'rxjs';
import type { ProgramDefinition, ProgramModule } from './program-definition.model';
import { SettingsService } from './settings.service';

export type ModulesMode = 'and' | 'or';

/** Reads the programme's modules, which are its feature switches. */
@Injectable({ providedIn: 'root' })
export class ModulesService {
  private readonly settings = inject(SettingsService);

  /** Despite its name, holds ALL modules, disabled ones too. Null until the definition is known. */
  readonly modulesEnabled$ = new BehaviorSubject<Record<string, ProgramModule> | null>(null);

  /** Publishes the modules. Called once at the start. */
  initModules(): void {
    this.settings
      .getSettingOnce()
      .subscribe(({ definition }) => this.modulesEnabled$.next(definition.modules ?? {}));
  }

  /** Emits once: whether all ("and") or any ("or") of the modules are enabled. */
  checkModulesEnabled(codes: readonly string[], mode: ModulesMode = 'and'): Observable<boolean> {
    return this.check(codes, mode, 'enabled');
  }

  /** Emits once: whether all ("and") or any ("or") of the modules are disabled. */
  checkModulesDisabled(codes: readonly string[], mode: ModulesMode = 'and'): Observable<boolean> {
    return this.check(codes, mode, 'disabled');
  }

  /** The module's settings, or null if it is disabled. Emits once. */
  getModuleValueOnce(code: string): Observable<Record<string, unknown> | null> {
    return this.getModuleValue(code).pipe(take(1));
  }

  /** The module's settings, or null if it is disabled. Does not complete. */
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

/**
 * Whether all ("and") or any ("or") of the modules are enabled or disabled. False without modules.
 */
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
