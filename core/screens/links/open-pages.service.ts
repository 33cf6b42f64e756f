import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, type Route, type Routes } from '@angular/router';
import { LangService } from '../../languages/lang.service';
import { SettingsService } from '../../programme/settings.service';
import { isModuleGuard } from '../module.guards';

/** Tells which pages the programme has closed, by the module guards of their routes. */
@Injectable({ providedIn: 'root' })
export class OpenPagesService {
  private readonly router = inject(Router);
  private readonly setting = toSignal(inject(SettingsService).getSetting());

  /**
   * False if a module guard would refuse the address. The language segment is optional. Reads
   * signals, so that views update. True until the programme is known.
   */
  isOpen(address: string): boolean {
    const setting = this.setting();
    if (!setting) return true;
    const code = LangService.getCodeFromPath(address) ?? setting.locale;
    const [path] = LangService.localize(address, code).split(/[?#]/);
    const levels = findRoute(this.router.config, path.split('/').filter(Boolean)) ?? [];
    return levels
      .flatMap((route) => route.canActivate ?? [])
      .every((guard) => !isModuleGuard(guard) || guard.allows(setting.definition.modules));
  }
}

/** The matching routes from the root down, as far as they are loaded. */
function findRoute(routes: Routes, segments: readonly string[]): Route[] | null {
  for (const route of routes) {
    const parts = route.path?.split('/').filter(Boolean) ?? [];
    const rest = segments.slice(parts.length);
    const fits =
      parts.length <= segments.length &&
      parts.every((part, index) => part.startsWith(':') || part === segments[index]);
    if (!fits || (rest.length && !route.children && !route.loadChildren)) continue;
    const below = route.children ? findRoute(route.children, rest) : [];
    if (below) return [route, ...below];
  }
  return null;
}
