/*
 * Shows a toolbar while editing is allowed and the bar has not been closed, with a checkbox for
 * text editing and, on some pages, access to the back office record. Streams of
 * EntityInformationService drive it: isEditable$ decides on visibility, isKVEditorOn$ carries the
 * checkbox state in both directions, and state$ with param$ select the link. Two stored flags are
 * read once at construction: one keeps the bar closed, the other switches text editing back on.
 * During navigation, the record is cleared unless the new page is of a linked type.
 */
import { Clipboard } from '@angular/cdk/clipboard';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ResolveStart, Router, type RouterStateSnapshot } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, combineLatest, filter, map, of, switchMap } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import { AlertService } from '../screens/alerts/alert.service';
import { IconComponent } from '../screens/icon.component';
import { LinkDirective } from '../screens/links/link.directive';
import { StorageService } from '../device/storage.service';
import { EntityInformationService } from './entity-information.service';
import { offerTextEditing } from './text-editing';

const CLOSED_KEY = 'admin-toolbar-closed';
/** Keeps text editing on across the reload after a saved text. */
const EDITING_KEY = 'admin-toolbar-editing';
/**
 * Limits the editing flag only; the closed flag is stored without it.
 */
const RELOAD_TIME = 60_000;
/** Page types with a record in the back office */
const LINKED_STATES = ['partner', 'product', 'payment'];

/** Toolbar of editors. Once closed, it stays closed for the session. */
@Component({
  selector: 'core-toolbar-admin',
  imports: [IconComponent, LinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The edit buttons are all over the page.
  encapsulation: ViewEncapsulation.None,
  template: `
    @if (isShown()) {
      <section [attr.aria-label]="'ZELBO.admin_toolbar.label' | translate">
        <label class="field-choice">
          <input
            #toggle
            type="checkbox"
            [checked]="isEditingTexts()"
            (change)="editors.isKVEditorOn$.next(toggle.checked)"
          />
          {{ 'ZELBO.admin_toolbar.edit_texts' | translate }}
        </label>
        @if (editLink(); as link) {
          @if (state() !== 'payment') {
            <a coreLink [href]="link" [newTab]="true">{{
              'ZELBO.admin_toolbar.edit_page' | translate
            }}</a>
          } @else if (canCopyPayment()) {
            <button type="button" class="btn btn-link" (click)="copy(link)">
              {{ 'ZELBO.admin_toolbar.copy_payment' | translate }}
            </button>
          } @else {
            <span>{{ 'ZELBO.admin_toolbar.payment' | translate }}</span>
          }
        }
        <button
          type="button"
          class="btn btn-icon"
          [attr.aria-label]="'ZELBO.admin_toolbar.close' | translate"
          (click)="close()"
        >
          <core-icon name="xmark" />
        </button>
      </section>
    }
  `,
  styles: `
    core-toolbar-admin section {
      display: flex;
      gap: var(--space-5);
      align-items: center;
      padding-inline: var(--page-gutter);
      background: var(--color-sun-soft);
      font-size: var(--text-sm);
    }

    core-toolbar-admin .btn-icon {
      margin-inline-start: auto;
    }

    .kv-edit {
      // Also in disabled buttons
      pointer-events: auto;
      /* Above the link that covers a tile */
      position: relative;
      z-index: 1;
      width: 1.75rem;
      height: 1.75rem;
      margin-inline-start: var(--space-2);
      padding: 0;
      border: 0;
      border-radius: var(--radius-full);
      background: var(--color-sun);
      color: var(--color-ink);
      font: 400 1rem/1 var(--font-body);
    }

    /* Truncated texts would cut off the button. */
    [data-text]:has(> .kv-edit) {
      overflow: visible;
      white-space: normal;
    }
  `,
})
export class ToolbarAdminComponent {
  private readonly alerts = inject(AlertService);
  private readonly clipboard = inject(Clipboard);
  private readonly storage = inject(StorageService);
  protected readonly editors = inject(EntityInformationService);

  /**
   * Undefined until the stream first emits, which hides the bar like false does.
   */
  private readonly isEditable = toSignal(this.editors.isEditable$);
  /** Undefined until read from storage. */
  private readonly isClosed = signal<boolean | undefined>(undefined);
  /**
   * Compares with false on purpose: while storage is being read the value is undefined, and a bar
   * closed earlier must not flash up.
   */
  protected readonly isShown = computed(() => this.isEditable() && this.isClosed() === false);
  protected readonly isEditingTexts = toSignal(this.editors.isKVEditorOn$);

  protected readonly state = toSignal(this.editors.editableParams.state$);
  /** Payments cannot be shared in a programme whose definition has no id. */
  protected readonly canCopyPayment = toSignal(
    inject(SettingsService)
      .getSetting()
      .pipe(map(({ definition, programId }) => definition.id !== programId)),
  );
  /**
   * The error is caught inside switchMap, so a failed lookup gives null and the next page still
   * gets its link. A change of state or param drops a lookup that is still running. State
   * 'partner' with param '12' asks for a link; an empty param gives null without asking.
   */
  protected readonly editLink = toSignal(
    combineLatest([this.editors.editableParams.state$, this.editors.editableParams.param$]).pipe(
      switchMap(([state, param]) =>
        LINKED_STATES.includes(state) && param
          ? this.editors.getEditLink(state, param).pipe(catchError(() => of(null)))
          : of(null),
      ),
    ),
  );

  constructor() {
    offerTextEditing(() => this.storage.setItem(EDITING_KEY, true, RELOAD_TIME));
    const router = inject(Router);
    // ResolveStart comes after the guards and before the resolvers. Clearing later could wipe a
    // record that a resolver of the new page has just set.
    router.events
      .pipe(
        filter((event) => event instanceof ResolveStart),
        takeUntilDestroyed(),
      )
      .subscribe(({ state }) => this.forgetRecord(state));
    // A failed read counts as null, as if nothing had been stored: the bar is shown and text
    // editing stays as it is.
    const recall = (key: string) => this.storage.getItem<boolean>(key).catch(() => null);
    // The comparison turns null into false. If the signal stayed undefined, the bar would never
    // appear.
    void recall(CLOSED_KEY).then((closed) => this.isClosed.set(closed === true));
    void recall(EDITING_KEY).then((isEditing) => {
      if (isEditing) this.editors.isKVEditorOn$.next(true);
    });
  }

  protected copy(link: string): void {
    // The clipboard returns false if copying failed; then no success message appears.
    if (this.clipboard.copy(link)) this.alerts.success('ZELBO.admin_toolbar.copied');
  }

  /**
   * Hides the bar at once, without waiting for storage. Text editing ends too, because its
   * checkbox disappears with the bar. If the flag cannot be stored, the bar stays closed only as
   * long as this component lives.
   */
  protected close(): void {
    this.isClosed.set(true);
    this.editors.isKVEditorOn$.next(false);
    this.storage.setItem(CLOSED_KEY, true).catch(() => undefined);
  }

  /** Clears the previous page's record. */
  private forgetRecord({ root }: RouterStateSnapshot): void {
    // Follows the first children down to the deepest route, whose data describes the page.
    // Resolvers have not run yet, so the state must be in the static data of the route.
    let page = root;
    while (page.firstChild) page = page.firstChild;
    const { state$, param$ } = this.editors.editableParams;
    // A linked page keeps the old values here, for example on the way from a partner to a product.
    // A route without a state counts as not linked.
    if (LINKED_STATES.includes(page.data['state'] as string)) return;
    state$.next('');
    param$.next('');
  }
}
