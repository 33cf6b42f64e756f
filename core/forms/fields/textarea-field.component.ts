/*
 * Renders a textarea with no logic of its own: coreTypedBox gets the component itself and binds
 * attributes and events to it, and coreBoxState gets text().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { BoxStateDirective } from './box-state.directive';
import { TypedField } from './field-control';
import { TypedBoxDirective } from './typed-box.directive';

@Component({
  selector: 'core-forms-textarea-field',
  imports: [BoxStateDirective, TypedBoxDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<textarea [coreTypedBox]="this" [coreBoxState]="text()"></textarea>',
})
export class DefaultTextareaFieldComponent extends TypedField {}
