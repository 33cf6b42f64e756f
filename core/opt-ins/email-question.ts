import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { ProgramValidatorsService } from '../forms/program-validators.service';
import { selectAuthenticatedUser } from '../session/user.selectors';

export interface EmailQuestion {
  /** True for a member without an e-mail address, who needs one to accept */
  isEmailRequired: Signal<boolean>;
  /** Undefined until the member record and the programme's rules are loaded */
  form: Signal<FormGroup<{ email: FormControl<string | null> }> | undefined>;
}

/** The e-mail field of every newsletter question. Call it in a constructor. */
export function emailQuestion(): EmailQuestion {
  const member = inject(Store).selectSignal(selectAuthenticatedUser);
  const rules = toSignal(inject(ProgramValidatorsService).getValidators());
  const isKnown = computed(() => !!member() && rules() !== undefined);
  const isEmailRequired = computed(() => {
    const known = member();
    return !!known && !known.email;
  });
  const form = computed(() => {
    if (!isKnown()) return undefined;
    const validators = [rules()?.['isEmail'], isEmailRequired() ? Validators.required : null];
    const email = new FormControl<string | null>(
      null,
      validators.filter((rule) => !!rule),
    );
    return new FormGroup({ email });
  });
  return { isEmailRequired, form };
}
