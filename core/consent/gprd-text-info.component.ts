import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, switchMap } from 'rxjs';
import { IconComponent } from '../screens/icon.component';

let notices = 0;

/** What the programme does with personal data, beside a form: one line, until it is unfolded. */
@Component({
  selector: 'core-gprd-text-info',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      [id]="textId"
      class="text"
      [class.folded]="!show()"
      [innerHTML]="ownText() || ('ZELBO.gprd.info' | translate)"
    ></div>
    <button
      type="button"
      class="btn btn-icon btn-primary"
      [attr.aria-labelledby]="textId"
      [attr.aria-expanded]="show()"
      (click)="show.set(!show())"
    >
      <core-icon [name]="show() ? 'chevron-up' : 'chevron-down'" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      font-size: var(--text-xs);
    }

    .text {
      flex: 1;
      min-width: 0;
      text-align: center;
    }

    .folded {
      display: -webkit-box;
      overflow: hidden;
      text-align: start;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 1;
    }

    .btn {
      flex: none;
    }
  `,
})
export class DefaultGprdTextInfoComponent {
  private readonly translate = inject(TranslateService);

  /** Key of another text than the programme's usual one. */
  readonly textInfo = input<string>();
  protected readonly show = signal(false);
  protected readonly textId = `gprd-text-info-${notices++}`;

  protected readonly ownText = toSignal(
    toObservable(this.textInfo).pipe(
      filter((key) => !!key),
      switchMap((key) => this.translate.get(key as string)),
    ),
  );
}
