/*
 * Template rules and pipes that depend on which modules a programme has enabled, and with what
 * value. The enabled and disabled directives evaluate the programme definition from
 * SettingsService through one shared helper. The value directive and the pipes go through
 * ModulesService instead. The directives hand their result to ViewRule as `holds`.
 */
import {
  computed,
  Directive,
  inject,
  input,
  Pipe,
  type PipeTransform,
  type Signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { modulesPass, ModulesService, type ModulesMode } from '../../programme/modules.service';
import { SettingsService } from '../../programme/settings.service';
import { ViewRule } from './view-rule';

/**
 * Takes the inputs as signals, not values: a required input throws if it is read while the
 * directive's fields are still being initialised. The computed reads them later, when the effect
 * in ViewRule runs.
 */
const injectModulesPass = (
  codes: Signal<readonly string[]>,
  mode: Signal<ModulesMode>,
  wanted: 'enabled' | 'disabled',
) => {
  const program = inject(SettingsService).definition;
  // Without a definition, modulesPass receives undefined for the modules.
  return computed(() => modulesPass(program()?.modules, codes(), mode(), wanted));
};

@Directive({ selector: '[coreIfModulesEnabled]' })
export class IfModulesEnabledDirective extends ViewRule {
  readonly modulesCodes = input.required<readonly string[]>({ alias: 'coreIfModulesEnabled' });
  /**
   * Angular joins the directive's name and the template key, so `usingMode: mode` in the
   * microsyntax binds here. Renaming the field breaks that binding.
   */
  readonly coreIfModulesEnabledUsingMode = input<ModulesMode>('and');

  protected readonly holds = injectModulesPass(
    this.modulesCodes,
    this.coreIfModulesEnabledUsingMode,
    'enabled',
  );
}

@Directive({ selector: '[coreIfModulesDisabled]' })
export class IfModulesDisabledDirective extends ViewRule {
  readonly modulesCodes = input.required<readonly string[]>({ alias: 'coreIfModulesDisabled' });
  readonly coreIfModulesDisabledUsingMode = input<ModulesMode>('and');

  protected readonly holds = injectModulesPass(
    this.modulesCodes,
    this.coreIfModulesDisabledUsingMode,
    'disabled',
  );
}

/**
 * Shows its content while a module is enabled and its value, or one field of it, equals the given
 * value.
 */
@Directive({ selector: '[coreIfModuleHasValue]' })
export class IfModuleHasValueDirective extends ViewRule {
  readonly value = input.required<unknown>({ alias: 'coreIfModuleHasValue' });
  readonly coreIfModuleHasValueForModule = input.required<string>();
  readonly coreIfModuleHasValueForKey = input<string>();

  /**
   * Undefined until modulesEnabled$ first emits, so the content stays hidden until then.
   */
  private readonly modules = toSignal(inject(ModulesService).modulesEnabled$);
  protected readonly holds = computed(() => {
    const module = this.modules()?.[this.coreIfModuleHasValueForModule()];
    const key = this.coreIfModuleHasValueForKey();
    // Without a key the whole value is compared. With key 'color' and value { color: 'red' },
    // `found` is 'red'. A disabled module gives undefined.
    const found = module?.is_enabled
      ? key === undefined
        ? module.value
        : module.value?.[key]
      : undefined;
    // The first test keeps an undefined wanted value from matching a missing module. Objects match
    // by identity, not by content.
    return !!this.value() && found === this.value();
  });
}

@Pipe({ name: 'areModulesEnabled' })
export class ModulesEnabledPipe implements PipeTransform {
  private readonly modules = inject(ModulesService);

  transform(codes: readonly string[], mode: ModulesMode = 'and') {
    // Angular reruns a pure pipe only when an argument changes, so codes added to the same array
    // go unnoticed.
    return this.modules.checkModulesEnabled(codes, mode);
  }
}

@Pipe({ name: 'areModulesDisabled' })
export class ModulesDisabledPipe implements PipeTransform {
  private readonly modules = inject(ModulesService);

  transform(codes: readonly string[], mode: ModulesMode = 'and') {
    return this.modules.checkModulesDisabled(codes, mode);
  }
}

@Pipe({ name: 'moduleValue' })
export class ModuleValuePipe implements PipeTransform {
  private readonly modules = inject(ModulesService);

  transform(code: string) {
    return this.modules.getModuleValue(code);
  }
}
