import { definitions, ProgrammeModule } from './programme-definition';
import { Slice, State } from './state';

const on = (value: ProgrammeModule['value'] = null): ProgrammeModule => ({
  is_enabled: true,
  value,
});
const off: ProgrammeModule = { is_enabled: false, value: null };

type Modules = Record<string, ProgrammeModule>;

interface ExampleProgramme {
  readonly describe: string;
  /** The programme's modules, made from those of the demo programme. */
  readonly modules: (demo: Modules) => Modules;
  /** Sends only the web settings that the site cannot do without. */
  readonly hasPlainSettings?: boolean;
}

/** Other programmes that the sandbox can play in place of the demo programme. */
export const exampleProgrammes = {
  minimal: {
    describe: 'Minimal: members sign in, and nothing else is switched on',
    modules: () => ({ login_type: on({ card_activation: true }) }),
    hasPlainSettings: true,
  },
  'single-sign-on': {
    describe: 'Single sign-on is the only way in',
    modules: (demo) => ({ ...demo, login_type: on({ login_sso: true }) }),
  },
  'one-shop': {
    describe: 'One shop: the ticket shop is off',
    modules: (demo) => ({ ...demo, shop_vensa: off }),
  },
  points: {
    describe: 'Points only: no catalogue, no shop',
    modules: ({ login_type, personal_information }) => ({
      ...{ login_type, personal_information },
      point_reward: on(),
    }),
    // The slides of the demo programme lead to its shops.
    hasPlainSettings: true,
  },
  everything: {
    describe: 'Everything is switched on',
    modules: (demo) => ({
      ...Object.fromEntries(
        Object.entries(demo).map(([code, module]) => [code, { ...module, is_enabled: true }]),
      ),
      login_type: on({ ...demo['login_type'].value, login_sso: true }),
      maintenance_page: off,
    }),
  },
} satisfies Record<string, ExampleProgramme>;

export type ExampleName = keyof typeof exampleProgrammes;

/** The example that the sandbox plays; the demo programme while undefined. */
export const playedExample = new Slice<{ name?: ExampleName }>(() => ({}));

/** Replaces the programme's definition in both languages. Without a name, the demo programme returns. */
export function playProgramme(name: ExampleName | undefined, state: State): void {
  definitions.reset(state);
  playedExample.of(state).name = name;
  if (!name) return;
  const { modules, hasPlainSettings }: ExampleProgramme = exampleProgrammes[name];
  for (const definition of Object.values(definitions.of(state))) {
    definition.modules = modules(definition.modules);
    if (hasPlainSettings) {
      const { validationRules, header, module } = definition.webSettings;
      Object.assign(definition, {
        webSettings: { validationRules, header, module },
        brothers: definition.brothers,
        instagram: null,
      });
    }
  }
}
