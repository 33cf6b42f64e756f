/*
 * Builds the configuration that describes the programme in one language: feature switches, form
 * rules, slides, banners and messages. Small builders each return one section, and
 * `programmeDefinition` joins them into one object. That happens once for French and once for
 * Dutch inside a `Slice`, so the definitions belong to a state and can be changed there. Dates are
 * worked out when a definition is built, not when it is read.
 */
import { Programme, programmes } from './programmes';
import { Slice } from './state';

/**
 * Taken from `Programme`, so a language added there reaches this code too. Lookups such as `{ fr,
 * nl }[language]` then fail strict type checks, but a choice written as `french ? … : …` would go
 * on compiling and give Dutch.
 */
type Language = Programme['language'];

/**
 * `value` holds the settings of a module and is null for one that has none. A disabled module may
 * still carry settings, as `event_modal` does, so that setting `is_enabled` is enough to show it.
 */
export interface ProgrammeModule {
  is_enabled: boolean;
  value: Record<string, unknown> | null;
}

const DAY = 24 * 60 * 60 * 1000;
/**
 * Counts from the current moment in whole days of 86,400,000 ms; a negative number lies in the
 * past. The result is an ISO string in UTC.
 */
const inDays = (days: number) => new Date(Date.now() + days * DAY).toISOString();
/**
 * The period starts 30 days ago and ends 60 days ahead, so it is open at the moment it is built,
 * whatever the date. Built on 1 March of a common year, it runs from 30 January to 30 April.
 */
const season = () => ({ from: inDays(-30), to: inDays(60) });

/**
 * Builds new objects on each call, so the French and Dutch definitions share no module and a
 * change to one language leaves the other alone.
 */
function modules(): Record<string, ProgrammeModule> {
  // A function rather than a constant, so that each enabled module gets an object of its own.
  // Without an argument the module is on with a null `value`.
  const on = (value: ProgrammeModule['value'] = null) => ({ is_enabled: true, value });
  const off = { is_enabled: false, value: null };
  return {
    account_preferences: on(),
    catalog: on({ show_tags_home: true }),
    category_exclusive: off,
    cgu: on({ optout: 0 }),
    event_modal: {
      is_enabled: false,
      value: {
        ...season(),
        url_banner: '/sandbox/assets/medias/programs/event.svg',
        url_button: '/partner-catalog',
      },
    },
    gift_code: on(),
    last_offer_seen: on(),
    layout: on({ nav_position: 'top' }),
    login_type: on({ card_activation: true, card_autolog: true, card_sso: true, open: true }),
    maintenance_page: off,
    make_a_wish: on(),
    menu_shop: on(),
    month_selection: on(),
    offer_attestation_cta: on(),
    offer_attestation_my_account: on(),
    opt_in_banner: on({ style: 'notif' }),
    opt_in_modal: on(),
    partners_new_and_flash: on(),
    personal_information: on(),
    point_reward: on(),
    preferences: on(),
    prompt_pwa_ios: on(),
    search_engine: on(),
    shop_quvo: on(),
    shop_vensa: on(),
    similar_partners_and_products: on(),
    store_locator: on({ countryRestrictions: ['be', 'fr', 'nl', 'lu'] }),
    total_savings: on(),
    video: on({ url: 'https://www.youtube-nocookie.com/embed/club-odalie' }),
  };
}

/** Patterns for form fields, with the error text for each. */
function validationRules(language: Language): Record<string, unknown> {
  // The pattern stays a string, with its slashes and flags inside, because the definition is plain
  // data. Backslashes are therefore doubled in the source: `\\s` here arrives as `\s`. Only the
  // text in the requested language is kept, as a single string.
  const rule = (regex: string, fr: string, nl: string, field = '') => ({
    regex,
    field,
    description: { fr, nl }[language],
  });
  // Each pattern is anchored at both ends, so the whole value has to match. Where the first
  // character has a class of its own, it adds one to the count that follows: `isName` allows 1 +
  // 59 = 60 characters, and `isAddress` takes 1 + 2 = 3 up to 1 + 119 = 120. A change to a length
  // must also reach the error texts that quote it, such as the 8 in `isPassword`.
  return {
    isEmail: rule(
      '/^[^\\s@]+@[^\\s@]+\\.[a-z]{2,}$/i',
      'Cette adresse e-mail ne semble pas correcte.',
      'Dit e-mailadres lijkt niet te kloppen.',
    ),
    isPassword: rule(
      '/^(?=.*[a-z])(?=.*[0-9]).{8,72}$/i',
      'Choisissez au moins 8 caractères, dont une lettre et un chiffre.',
      'Kies minstens 8 tekens, met een letter en een cijfer.',
    ),
    isCard: rule(
      '/^[0-9]{16}$/',
      'Un numéro de carte compte 16 chiffres.',
      'Een kaartnummer telt 16 cijfers.',
    ),
    isName: rule(
      "/^[a-zÀ-ÖØ-öø-ÿ'][a-zÀ-ÖØ-öø-ÿ' .-]{0,59}$/i",
      'Utilisez uniquement des lettres, des espaces, des traits d’union et des apostrophes.',
      'Gebruik alleen letters, spaties, koppeltekens en apostroffen.',
    ),
    isCivility: rule('/^[12]$/', 'Choisissez une civilité.', 'Kies een aanspreking.'),
    isDate: rule(
      // `31/12/1980` or `1980-12-31`
      '/^((0[1-9]|[12][0-9]|3[01])\\/(0[1-9]|1[0-2])\\/(19|20)[0-9]{2}|(19|20)[0-9]{2}(-[0-9]{2}){2})$/',
      'Écrivez la date comme ceci : 31/12/1980.',
      'Schrijf de datum zo: 31/12/1980.',
    ),
    isPhone: rule(
      '/^\\+?[0-9][0-9 ().\\/-]{7,19}$/',
      'Ce numéro de téléphone ne semble pas correct.',
      'Dit telefoonnummer lijkt niet te kloppen.',
    ),
    isAddress: rule(
      "/^[0-9a-zÀ-ÖØ-öø-ÿ'][0-9a-zÀ-ÖØ-öø-ÿ' ,.()\\/-]{2,119}$/i",
      'Indiquez la rue et le numéro.',
      'Vul straat en nummer in.',
    ),
    isZipcode: rule(
      '/^[0-9a-z][0-9a-z -]{2,9}$/i',
      'Ce code postal ne semble pas correct.',
      'Deze postcode lijkt niet te kloppen.',
    ),
    isCity: rule(
      "/^[a-zÀ-ÖØ-öø-ÿ'][a-zÀ-ÖØ-öø-ÿ' ()-]{1,59}$/i",
      'Ce nom de localité ne semble pas correct.',
      'Deze gemeentenaam lijkt niet te kloppen.',
    ),
    isOptin: rule(
      '/^(0|1|true|false)$/',
      'Répondez par oui ou par non.',
      'Antwoord met ja of nee.',
    ),
    isMessage: rule(
      '/^[^<>]{10,4000}$/',
      'Écrivez au moins 10 caractères, sans les signes < et >.',
      'Schrijf minstens 10 tekens, zonder de tekens < en >.',
      'isMessage',
    ),
    isKeyword: rule('/^.{2,80}$/', 'Tapez au moins 2 caractères.', 'Typ minstens 2 tekens.'),
    isInteger: rule('/^[0-9]+$/', 'Indiquez un nombre entier.', 'Vul een geheel getal in.'),
  };
}

/** The season picture behind the page, for members only. */
function covering(): Record<string, unknown> {
  // Common to both audiences. The copies made from it are shallow: each has its own `isEnabled`,
  // while `planning` and `links` are the same objects in both.
  const part = {
    isDisplayedGlobally: false,
    planning: season(),
    imageUrl: 'covering/winter.svg',
    links: {
      left: { type: 'page-access', url: '/partner-catalog', doesOpenInNewTab: false },
      right: { type: 'page-access', url: '/quvo-shop', doesOpenInNewTab: false },
    },
  };
  // `isEnabled` comes after the spread, so it would win even if `part` gained a field of that
  // name.
  return { loggedIn: { ...part, isEnabled: true }, loggedOut: { ...part, isEnabled: false } };
}

/** The welcome message, by the time since the last sign-in. */
function welcomeMessages(language: Language): Record<string, unknown> {
  const french = language === 'fr';
  // The two later messages carry the same `lastLoginDays`, which makes 30 days the border between
  // them. Change both together, or the two periods overlap or leave a gap. `{{ userFirstname }}`
  // is ordinary text here and goes out unfilled.
  return {
    firstLogin: {
      isEnabled: true,
      displayTime: 0,
      message: french
        ? '<p>Bienvenue au Club, {{ userFirstname }} ! <a href="/fr/faq">Découvrez comment profiter de vos avantages.</a></p>'
        : '<p>Welkom bij de Club, {{ userFirstname }}! <a href="/nl/faq">Ontdek hoe u van uw voordelen geniet.</a></p>',
    },
    lastLoginLessThan: {
      isEnabled: true,
      lastLoginDays: 30,
      displayTime: 12,
      message: french
        ? '<p>Heureux de vous revoir, {{ userFirstname }} !</p>'
        : '<p>Fijn u terug te zien, {{ userFirstname }}!</p>',
    },
    lastLoginMoreThan: {
      isEnabled: true,
      lastLoginDays: 30,
      displayTime: 0,
      message: french
        ? '<p>{{ userFirstname }}, vous nous avez manqué. <a href="/fr/partner-catalog">Voici les nouvelles offres.</a></p>'
        : '<p>{{ userFirstname }}, we hebben u gemist. <a href="/nl/partner-catalog">Dit zijn de nieuwe aanbiedingen.</a></p>',
    },
  };
}

function slides(language: Language): Record<string, unknown>[] {
  // The three texts are taken by position: title, subtitle, button. `name` yields both pictures,
  // so `sea` needs `sea.svg` and `sea-small.svg`. `more` is spread last and can therefore replace
  // any default, as the `state: 0` of the last slide does.
  const slide = (name: string, [title, subtitle, cta]: string[], link: string, more = {}) => ({
    state: 1,
    title,
    subtitle,
    cta,
    link,
    access: 'online',
    pics: `/sandbox/assets/medias/slides/${name}.svg`,
    pics_small: `/sandbox/assets/medias/slides/${name}-small.svg`,
    ...more,
  });
  // Each row keeps the order title, subtitle, button that `slide` unpacks. The rows are plain
  // string lists to the compiler, so it does not notice a swapped or missing text.
  const words = {
    table: {
      fr: ['Ce soir, on sort', '15 % de réduction au restaurant', 'Choisir une table'],
      nl: ['Vanavond uit eten', '15 % korting op restaurant', 'Kies een tafel'],
    },
    sea: {
      fr: ['Un week-end à la mer', 'Jusqu’à 20 % de réduction à l’hôtel', 'Voir les hôtels'],
      nl: ['Een weekend aan zee', 'Tot 20 % korting op uw hotel', 'Naar de hotels'],
    },
    park: {
      fr: [
        'Les parcs, à petit prix',
        'Vos billets dans la boutique du Club',
        'Acheter mes billets',
      ],
      nl: ['Pretparken voor minder', 'Uw tickets in de winkel van de Club', 'Mijn tickets kopen'],
    },
  };
  // The list order is the order in which the slides are sent. The last one reuses the texts and
  // pictures of `sea`, so it needs no files of its own.
  return [
    slide('table', words.table[language], '/partner-catalog?filters=offline&page=1&source=slider'),
    slide('sea', words.sea[language], '/partner-catalog?filters=online&page=1&source=slider'),
    slide('park', words.park[language], '/quvo-shop'),
    // State 0 hides it.
    slide('sea', words.sea[language], '', { state: 0 }),
  ];
}

/**
 * Has no declared return type: the type of `definitions`, and with it what other code may assign,
 * is inferred from the object below.
 */
function programmeDefinition(language: Language) {
  const french = language === 'fr';
  // The `id` is looked up by language, so French gets 31 and Dutch 32, and it would be undefined
  // for a language without a programme. The casts on `footer`, `social` and `images` widen their
  // types. Without them the compiler would infer only the starting values and reject a footer or
  // further entries set later.
  return {
    id: programmes.find((programme) => programme.language === language)?.id,
    title: 'Club Odalie',
    officialName: 'Odalie Assurances – Verzekeringen',
    client: { id: 9, code: 'odalie', name: 'Odalie' },
    lang: language,
    email: 'club@odalie.example',
    contact: 'club@odalie.example',
    mention: '',
    isCardless: false,
    // Without an address, the sibling is on the same host.
    brothers: [{ lang: { lang_code: french ? 'nl' : 'fr' }, base_url: '' }],
    partnerSource: 'club-odalie',
    logoutPage: '/sandbox/outside/odalie',
    modules: modules(),
    rewardPointsConfig: { ratio: 10, offerVisibilityTime: 30 },
    seo: {
      title: french
        ? 'Club Odalie – vos avantages en Belgique'
        : 'Club Odalie – uw voordelen in België',
      generic_title: 'Club Odalie',
      description: french
        ? 'Le programme d’avantages des clients d’Odalie : réductions chez des centaines d’enseignes, billets et cartes cadeaux, partout en Belgique.'
        : 'Het voordelenprogramma van de klanten van Odalie: kortingen bij honderden winkels, tickets en cadeaubonnen, overal in België.',
    },
    instagram: 'club.odalie',
    webSettings: {
      validationRules: validationRules(language),
      header: { pics: 'logo.png' },
      slider: { pics: slides(language) },
      covering: covering(),
      footer: undefined as Record<string, unknown> | undefined,
      social: {} as Record<string, unknown>,
      images: {
        'pg-ou-trouver-num-carte': [
          {
            path: `/assets/img/${french ? 'carte-club' : 'clubkaart'}.jpg`,
            front_title: null,
            front_subtitle: null,
            front_description: french
              ? 'Votre carte se trouve dans la lettre de bienvenue de votre courtier. Le numéro est imprimé au recto, sous votre nom.'
              : 'Uw kaart zit in de welkomstbrief van uw makelaar. Het nummer staat op de voorkant, onder uw naam.',
          },
        ],
      } as Record<string, Record<string, unknown>[]>,
      cms: { app: { offers: { offer_prefix: french ? 'Jusqu’à' : 'Tot' } } },
      welcome_message: welcomeMessages(language),
      module: { optIn: true, makeAWish: true, becomePartner: true },
    },
  };
}

/** Journeys change them before they open the site: `definitions.of(state).fr.modules[…]`. */
export const definitions = new Slice(() => ({
  fr: programmeDefinition('fr'),
  nl: programmeDefinition('nl'),
}));
