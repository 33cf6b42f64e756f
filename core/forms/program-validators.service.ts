import { ErrorHandler, inject, Injectable } from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import { map, type Observable } from 'rxjs';
import type { ValidationRule } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { DateService } from './date.service';
import { withTidyText } from './tidy-text';

/** Names of validation rules. A programme may lack some. */
export enum WebSettingsValidationRulesNames {
  ADDRESS = 'isAddress',
  CARD = 'isCard',
  CITY = 'isCity',
  CIVILITY = 'isCivility',
  DATE = 'isDate',
  EMAIL = 'isEmail',
  ESTABLISHMENT = 'isEstablishment',
  INTEGER = 'isInteger',
  KEYWORD = 'isKeyword',
  LOCATION = 'isLocation',
  MESSAGE = 'isMessage',
  NAME = 'isName',
  OAUTH_ID = 'isOauthId',
  OPT_IN = 'isOptin',
  OTHER_ID = 'isOtherid',
  PASSWORD = 'isPassword',
  PHONE = 'isPhone',
  PSEUDO = 'isPseudo',
  UUID = 'isUuid',
  ZIPCODE = 'isZipcode',
}

/** Validators by rule name */
export type ProgramValidators = Partial<Record<string, ValidatorFn>>;

/**
 * Creates validators from the programme's rules. They accept empty values:
 *
 *     new FormControl('', Validators.compose([Validators.required, validators?.['isEmail']]))
 *
 * The streams emit again with each programme setting. They emit null if there is no such rule.
 */
@Injectable({ providedIn: 'root' })
export class ProgramValidatorsService {
  private readonly settings = inject(SettingsService);
  private readonly errorHandler = inject(ErrorHandler);

  static getRegExp(regexpString: string, validationRule: ValidationRule): RegExp {
    let pattern = regexpString;
    try {
      const ending = /\/([a-z]+)$/.exec(pattern)?.[1] ?? '';
      pattern = pattern.slice(0, pattern.length - ending.length);
      let flags = ending || 'i';
      // Messages have several lines, each of which must match.
      if (validationRule.field === 'isMessage' && !flags.includes('m')) flags += 'm';
      pattern = pattern.replace(/^\//, '').replace(/\/$/, '');
      return new RegExp(pattern, flags);
    } catch (error) {
      const rule = JSON.stringify(validationRule);
      throw new TypeError(`Invalid pattern for ${rule} : ${pattern} ${String(error)}`);
    }
  }

  static buildRegExpFromValidationRule(validationRule: ValidationRule): RegExp {
    return this.getRegExp(patternOf(validationRule) ?? '', validationRule);
  }

  getValidators(): Observable<ProgramValidators | null> {
    return this.getRules().pipe(
      map(
        (rules) =>
          rules &&
          Object.fromEntries(
            Object.entries(rules).map(([name, rule]) => [name, this.validatorOf(name, rule)]),
          ),
      ),
    );
  }

  getValidatorByName(name: string): Observable<ValidatorFn | null> {
    return this.getValidators().pipe(map((validators) => validators?.[name] ?? null));
  }

  getValidatorByField(field: string): Observable<ValidatorFn | null> {
    return this.getRules().pipe(
      map((rules) => {
        const found = Object.entries(rules ?? {}).find(([, rule]) => rule.field === field);
        return found ? this.validatorOf(...found) : null;
      }),
    );
  }

  /** Leaves out rules without a pattern: they check nothing. */
  private getRules(): Observable<Record<string, ValidationRule> | null> {
    return this.settings.getSetting().pipe(
      map(({ definition }) => {
        const rules = definition?.webSettings?.validationRules;
        return rules
          ? Object.fromEntries(Object.entries(rules).filter(([, rule]) => patternOf(rule)))
          : null;
      }),
    );
  }

  private validatorOf(name: string, rule: ValidationRule): ValidatorFn {
    const check: ValidatorFn = ({ value }: { value: unknown }) => {
      const isDate = name === WebSettingsValidationRulesNames.DATE && value instanceof Date;
      const text = isDate ? DateService.formatDate(value) : String(value ?? '');
      if (text === '' || this.accepts(rule, text)) return null;
      return { webSettingsRule: true, webSettingsRuleMessage: rule.description };
    };
    // Passwords are sent exactly as typed.
    return name === WebSettingsValidationRulesNames.PASSWORD ? check : withTidyText(check);
  }

  private accepts(rule: ValidationRule, text: string): boolean {
    try {
      // Not cached: with the flag "g", an expression keeps its last position.
      return ProgramValidatorsService.buildRegExpFromValidationRule(rule).test(text);
    } catch (error) {
      // An invalid rule must not block the member.
      this.errorHandler.handleError(error);
      return true;
    }
  }
}

function patternOf(rule: ValidationRule | null): string | null | undefined {
  const regex = rule?.regex;
  return Array.isArray(regex) ? regex[0] : regex;
}
