/*
 * Shows the consent dialog, first as a short text and then, on request, as a form with three
 * checkboxes. The single categories from the store are condensed into the groups required,
 * optional and Google, which replace the inherited list and give the form its controls. A changed
 * checkbox goes the other way: it is spread over the categories of its group, with one store
 * action for each. Work that needs the member's id runs inside the inherited `withMember`.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { MAT_DIALOG_DATA, MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultCookieConfigModalComponent } from '@core/consent/cookie-config-modal.component';
import { ToggleCookie } from '@core/consent/cookies.actions';
import { deciderKey, decisionBy, type CookiesAuthorization } from '@core/consent/cookies.model';
import { selectCookiesAuthorizations } from '@core/consent/cookies.selectors';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

type Mode = 'quick' | 'complete';

/**
 * The negative ids stand for groups, not for categories of the store. They also name the form
 * controls, so the optional group has the control `cookie-2`.
 */
const REQUIRED = { id: -1, type: 'required' };
const OPTIONAL = { id: -2, type: 'optional' };
const GOOGLE = { id: -3, type: 'google' };

/** The optional categories of a group */
const categoriesOf = (groupId: number, list: readonly CookiesAuthorization[]) =>
  list.filter(({ required, type }) => !required && (type === 'google') === (groupId === GOOGLE.id));

/**
 * Starts with a short text. The full settings show three groups of categories, each with a checkbox.
 */
@Component({
  selector: 'app-cookie-config-modal',
  imports: [
    IconComponent,
    MatDialogClose,
    MatDialogTitle,
    ReactiveFormsModule,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './cookie-config-modal.component.html',
  styleUrl: './cookie-config-modal.component.scss',
})
export class CookieConfigModalComponent extends DefaultCookieConfigModalComponent {
  private readonly injector = inject(Injector);
  /**
   * Still holds the single categories after `afterCookieInit` has overwritten the inherited list
   * with groups. Toggling needs their real ids, so it must read from here.
   */
  private readonly categories = this.store.selectSignal(selectCookiesAuthorizations);
  private readonly title = viewChild<ElementRef<HTMLElement>>('title');

  /**
   * Opens as `quick` if the dialog got no data or the data names no mode.
   */
  readonly mode = signal<Mode>(
    inject<{ mode?: Mode } | null>(MAT_DIALOG_DATA, { optional: true })?.mode ?? 'quick',
  );

  /** Undefined until the member's id is known */
  readonly cookiesForm = signal<FormGroup<Record<string, FormControl<boolean>>> | undefined>(
    undefined,
  );

  protected readonly textSuffix = this.isNativeApp ? '_app' : '';

  /**
   * Adds the class for the starting mode; `onChooseCookiesClicked` swaps it later, so both must
   * use the same naming pattern.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    this.dialog.addPanelClass(`cookie_config_modal_${this.mode()}`);
  }

  /**
   * Builds the groups and their form from the categories. It stops if there is no list yet, and
   * the form then stays undefined.
   */
  protected override afterCookieInit(): void {
    const list = this.cookiesAuthorizations();
    if (!list) return;
    this.withMember((userId) => {
      const groups = [REQUIRED, OPTIONAL, GOOGLE].map(({ id, type }): CookiesAuthorization => {
        // A group counts as accepted only if each category was accepted by this member; null and
        // false both count as no. With hotjar true and youtube false, the optional group starts
        // unticked. An empty group counts as accepted. The result is not used for the required
        // group, whose state is simply true.
        const accepted = categoriesOf(id, list).every(
          (category) => decisionBy(userId, category) === true,
        );
        return {
          id,
          type,
          title: `ZELBO.cookies.${type}.title`,
          description: `ZELBO.cookies.${type}.description`,
          required: id === REQUIRED.id,
          state: id === REQUIRED.id || { [deciderKey(userId)]: accepted },
          dateAuthorization: '',
        };
      });
      this.cookiesAuthorizations.set(groups);
      // The required control is ticked and disabled, so users cannot change it. `nonNullable`
      // keeps the values boolean, even after a reset.
      this.cookiesForm.set(
        new FormGroup(
          Object.fromEntries(
            groups.map((group) => [
              `cookie${group.id}`,
              new FormControl(
                {
                  value: group.required || decisionBy(userId, group) === true,
                  disabled: group.required,
                },
                { nonNullable: true },
              ),
            ]),
          ),
        ),
      );
    });
  }

  /**
   * Passes the checkbox value on to each category of the group. With hotjar and youtube in the
   * optional group, one tick dispatches two ToggleCookie actions. The value is read before
   * `withMember`, so the callback uses the state at the time of the change.
   */
  onChangeCheckbox(groupId: number, controlFormName: string): void {
    const state = this.cookiesForm()?.controls[controlFormName]?.value;
    this.withMember((userId) => {
      categoriesOf(groupId, this.categories() ?? []).forEach(({ id: cookieId }) =>
        this.store.dispatch(ToggleCookie({ cookieId, userId, state })),
      );
    });
  }

  /**
   * Switches to the full settings within the open dialog. The old panel class has to go, or the
   * styles of both modes would apply together. Focus moves to the title only after the next
   * render, when the new content exists; the injector is passed because this runs outside an
   * injection context.
   */
  onChooseCookiesClicked(): void {
    this.mode.set('complete');
    this.dialog.removePanelClass('cookie_config_modal_quick');
    this.dialog.addPanelClass('cookie_config_modal_complete');
    // The focused button has been removed.
    afterNextRender(() => this.title()?.nativeElement.focus(), { injector: this.injector });
  }
}
