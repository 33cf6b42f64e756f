import { computed, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';

export interface MenuState {
  opened: boolean;
  /** The page behind the menu is darkened. */
  hasBackdrop: boolean;
}

const CLOSED: MenuState = { opened: false, hasBackdrop: false };

/** Which menus are open. Whoever shows a menu asks here, so a menu is open everywhere or nowhere. */
@Injectable({ providedIn: 'root' })
export class MenuService {
  readonly menusState$ = new BehaviorSubject<Readonly<Record<string, MenuState>>>({});
  private readonly menus = toSignal(this.menusState$, { requireSync: true });

  /** Without `hasBackdrop` a menu keeps what it had. */
  openMenu(key: string, hasBackdrop?: boolean): void {
    this.set(key, true, hasBackdrop);
  }

  closeMenu(key: string, hasBackdrop?: boolean): void {
    this.set(key, false, hasBackdrop);
  }

  toggleMenu(key: string, hasBackdrop?: boolean): void {
    this.set(key, !this.getInstantMenuState(key).opened, hasBackdrop);
  }

  /** For views. */
  isOpened(key: string): Signal<boolean> {
    return computed(() => this.menus()[key]?.opened === true);
  }

  getInstantMenuState(key: string): MenuState {
    return this.menusState$.value[key] ?? CLOSED;
  }

  getMenuState(key: string): Observable<MenuState> {
    return this.menusState$.pipe(
      map((menus) => menus[key] ?? CLOSED),
      distinctUntilChanged(),
    );
  }

  private set(key: string, opened: boolean, hasBackdrop?: boolean): void {
    const state = this.getInstantMenuState(key);
    this.menusState$.next({
      ...this.menusState$.value,
      [key]: { opened, hasBackdrop: hasBackdrop ?? state.hasBackdrop },
    });
  }
}
