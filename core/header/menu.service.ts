import { computed, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';

/** Open and closed state of all menus, shared by the wide and the narrow header. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  /** By menu key; absent if the menu was never opened. */
  readonly menusState$ = new BehaviorSubject<Readonly<Record<string, boolean>>>({});
  private readonly menus = toSignal(this.menusState$, { requireSync: true });

  openMenu(key: string): void {
    this.set(key, true);
  }

  closeMenu(key: string): void {
    this.set(key, false);
  }

  toggleMenu(key: string): void {
    this.set(key, !this.menusState$.value[key]);
  }

  /** Emits the current state, then synchronously with each change. */
  getMenuState(key: string): Observable<boolean> {
    return this.menusState$.pipe(
      map((menus) => !!menus[key]),
      distinctUntilChanged(),
    );
  }

  /** The same as a signal. */
  isOpened(key: string): Signal<boolean> {
    return computed(() => !!this.menus()[key]);
  }

  private set(key: string, opened: boolean): void {
    this.menusState$.next({ ...this.menusState$.value, [key]: opened });
  }
}
