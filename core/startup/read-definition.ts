/*
 * Turns an unchecked answer into a programme definition by composing small readers, one for each
 * kind of value, and then decides whether the result is a definition at all.
 */
import {
  asFlag,
  asId,
  asList,
  asMap,
  asNumber,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import type { BrotherProgramme } from '../programme/brother-programme.model';
import type {
  ProgramDefinition,
  ProgramModule,
  SliderPicture,
  WebSettings,
} from '../programme/program-definition.model';

/** Numbers as text become numbers: code tests settings for truth, and "0" would pass. */
const asSetting = (value: unknown) =>
  typeof value === 'string' && /^\d{1,9}$/.test(value) ? Number(value) : value;

const asModule = asRecord<ProgramModule>({
  is_enabled: asFlag,
  // The first reader only tests for a record; the second converts the entries, so `'0'` becomes 0.
  value: (value) => asRecord()(value) && asMap(asSetting)(value),
});

const asWebSettings = asRecord<WebSettings>({
  slider: asRecord<NonNullable<WebSettings['slider']>>({
    pics: asList(asRecord<SliderPicture>({ state: asNumber })),
  }),
});

const asAnyDefinition = asRecord<ProgramDefinition>({
  id: asId,
  // An absent title becomes empty text, which is falsy and so does not mark a definition below.
  title: (value) => asText(value) ?? '',
  brothers: asList(asRecord<BrotherProgramme>({}, 'lang', 'base_url')),
  // Absent modules stay undefined, since even an empty map is truthy and would mark a definition.
  modules: (value) => (value === undefined ? undefined : asMap(asModule)(value)),
  rewardPointsConfig: asRecord<NonNullable<ProgramDefinition['rewardPointsConfig']>>({
    ratio: asNumber,
    offerVisibilityTime: asNumber,
  }),
  // `module` comes last, so it replaces the answer's own.
  webSettings: (value) => ({
    ...asWebSettings(value),
    module: { becomePartner: false, makeAWish: true, optIn: true },
  }),
});

/** Any of three fields tells a definition from another answer. */
export const asDefinition: Reader<ProgramDefinition> = (value) => {
  const definition = asAnyDefinition(value);
  return definition?.id || definition?.title || definition?.modules ? definition : undefined;
};
