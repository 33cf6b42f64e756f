import { computed, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';

/** Which menus are open. Whoever shows a menu asks here, so that it is open everywhere or nowhere. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  /** By the key of the menu; one that was never opened may be absent. */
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

  /** Whether the menu is open: at once, and within the very event that changes it. */
  getMenuState(key: string): Observable<boolean> {
    return this.menusState$.pipe(
      map((menus) => !!menus[key]),
      distinctUntilChanged(),
    );
  }

  /** The same for views. */
  isOpened(key: string): Signal<boolean> {
    return computed(() => !!this.menus()[key]);
  }

  private set(key: string, opened: boolean): void {
    this.menusState$.next({ ...this.menusState$.value, [key]: opened });
  }
}
