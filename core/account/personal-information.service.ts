import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted, asContent, asId, asRecord } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { form, type FormFields } from '../api/form-fields';
import { ProgrammeApi } from '../api/programme-api';
import { SettingsService } from '../programme/settings.service';
import type { AuthenticatedUser } from '../session/user.model';

/** The member record with the token that allows one change of it. */
export type UnlockedMember = AuthenticatedUser & { update_token: string };

export interface PersonalInformationUpdate {
  update_token: string;
  firstname: string;
  lastname: string;
  email: string;
  current_password: string;
  civility?: number | null;
  /** 14/05/1986 */
  birthday?: string | null;
  phone?: string | null;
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
      asContent(asRecord<UnlockedMember>({ id: asId }, 'update_token')),
    );
  }

  updateInformation(update: PersonalInformationUpdate): Observable<ApiAnswer> {
    return this.save({
      update_token: update.update_token,
      firstname: update.firstname,
      lastname: update.lastname,
      email: update.email,
      current_password: update.current_password,
      civility: unlessEmpty(update.civility),
      birthday: unlessEmpty(update.birthday),
      phone: unlessEmpty(update.phone),
      zipcode: unlessEmpty(update.zipcode),
      opt_in: unlessEmpty(Number(update.optin_quvo)),
      opt_in_client: unlessEmpty(Number(update.optin_partner)),
    });
  }

  updatePasswordChange(update: PasswordUpdate): Observable<ApiAnswer> {
    return this.save({
      update_token: update.update_token || 'false',
      current_password: update.current_password,
      new_password: update.new_password,
      confirm_password: update.confirm_password,
    });
  }

  /** The API depends on the order of the fields. */
  private save(fields: FormFields): Observable<ApiAnswer> {
    const apikey = this.settings.apiKey$.value ?? '';
    const body = form({ apikey, mode: '2', ...fields });
    return this.api.post('/:apiKey/user/save', body, asAccepted);
  }
}
