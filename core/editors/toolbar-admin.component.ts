import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, combineLatest, of, switchMap } from 'rxjs';
import { IconComponent } from '../screens/icon.component';
import { LinkDirective } from '../addresses/link.directive';
import { StorageService } from '../device/storage.service';
import { EntityInformationService } from './entity-information.service';

const CLOSED_KEY = 'admin-toolbar-closed';
/** Kinds of page with a record that editors change elsewhere. */
const LINKED_STATES = ['partner', 'product', 'payment'];

/** The editors' own bar, above every page that they may change. Closed, it stays away for the session. */
@Component({
  selector: 'core-toolbar-admin',
  imports: [IconComponent, LinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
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
          <a coreLink [href]="link" [newTab]="true">{{
            'ZELBO.admin_toolbar.edit_page' | translate
          }}</a>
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
    section {
      display: flex;
      gap: var(--space-5);
      align-items: center;
      padding-inline: var(--page-gutter);
      background: var(--color-sun-soft);
      font-size: var(--text-sm);
    }

    button {
      margin-inline-start: auto;
    }
  `,
})
export class ToolbarAdminComponent {
  private readonly storage = inject(StorageService);
  protected readonly editors = inject(EntityInformationService);

  private readonly isEditable = toSignal(this.editors.isEditable$);
  /** Undefined until the device has answered. */
  private readonly isClosed = signal<boolean | undefined>(undefined);
  protected readonly isShown = computed(() => this.isEditable() && this.isClosed() === false);
  protected readonly isEditingTexts = toSignal(this.editors.isKVEditorOn$);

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
    this.storage
      .getItem<boolean>(CLOSED_KEY)
      .catch(() => null)
      .then((closed) => this.isClosed.set(closed === true));
  }

  protected close(): void {
    this.isClosed.set(true);
    this.editors.isKVEditorOn$.next(false);
    this.storage.setItem(CLOSED_KEY, true).catch(() => undefined);
  }
}
