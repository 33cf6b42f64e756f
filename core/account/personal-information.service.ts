import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted, asContent, asRecord } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { form, type FormFields } from '../api/form-fields';
import { ProgrammeApi, sendOnce, type RequestOptions } from '../api/programme-api';
import { SettingsService } from '../programme/settings.service';
import { memberFields } from '../session/member-reader';
import type { AuthenticatedUser } from '../session/user.model';
import type { InformationForm } from './personal-information-forms';

/** The member record with the token that allows one change of it. */
export type UnlockedMember = AuthenticatedUser & { update_token: string };

type FormValues = ReturnType<InformationForm['getRawValue']>;

/** The values of the form, the password under the name of the API, and what the form lacks */
export interface PersonalInformationUpdate extends Omit<FormValues, 'currentPassword'> {
  update_token: string;
  current_password: string;
  zipcode?: string | null;
  optin_quvo?: number | boolean | null;
  optin_partner?: number | boolean | null;
}

export interface PasswordUpdate {
  current_password: string;
  new_password: string;
  confirm_password: string;
  update_token?: string;
}

/** The API takes neither empty values nor zero. */
const unlessEmpty = (value: string | number | null | undefined) =>
  value ? String(value) : undefined;

/** Reads and saves the member's personal data. Every change needs the password. */
@Injectable({ providedIn: 'root' })
export class PersonalInformationService {
  private readonly api = inject(ProgrammeApi);
  private readonly settings = inject(SettingsService);

  getInformation({ password }: { password: string }): Observable<UnlockedMember> {
    return this.api.post(
      '/:apiKey/user/get',
      form({ current_password: password }),
      asContent(asRecord<UnlockedMember>(memberFields, 'update_token')),
    );
  }

  updateInformation(update: PersonalInformationUpdate): Observable<ApiAnswer> {
    // The compiler asks for each field of the form.
    const sent: Record<keyof PersonalInformationUpdate, FormFields> = {
      update_token: { update_token: update.update_token },
      firstname: { firstname: update.firstname },
      lastname: { lastname: update.lastname },
      email: { email: update.email },
      current_password: { current_password: update.current_password },
      civility: { civility: unlessEmpty(update.civility) },
      birthday: { birthday: unlessEmpty(update.birthday) },
      phone: { phone: unlessEmpty(update.phone) },
      zipcode: { zipcode: unlessEmpty(update.zipcode) },
      optin_quvo: { opt_in: unlessEmpty(Number(update.optin_quvo)) },
      optin_partner: { opt_in_client: unlessEmpty(Number(update.optin_partner)) },
    };
    return this.save(Object.values(sent).reduce((all, fields) => ({ ...all, ...fields })));
  }

  updatePasswordChange(update: PasswordUpdate): Observable<ApiAnswer> {
    const fields = {
      update_token: update.update_token || 'false',
      current_password: update.current_password,
      new_password: update.new_password,
      confirm_password: update.confirm_password,
    };
    return this.save(fields, { context: sendOnce() });
  }

  /** The API depends on the order of the fields. */
  private save(fields: FormFields, options?: RequestOptions): Observable<ApiAnswer> {
    const apikey = this.settings.apiKey$.value ?? '';
    const body = form({ apikey, mode: '2', ...fields });
    return this.api.post('/:apiKey/user/save', body, asAccepted, options);
  }
}
