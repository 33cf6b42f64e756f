/*
 * Serves what the site needs around its pages: the programme definition, static pages, the notice
 * to members and small stubs for logging and tags. Texts are chosen by the language of the
 * programme in the call. Two plain form routes change state, one switching the notice and one the
 * example programme, and then return to the sandbox's start page. The list of page types marks
 * each static page as true but always sets 11 to false.
 */
import { api, envelope, memberApi, refusal } from '../api';
import { ExampleName, exampleProgrammes, playProgramme } from '../example-programmes';
import { field } from '../form';
import { definitions } from '../programme-definition';
import { Route } from '../route';
import { Slice } from '../state';
import { staticPages } from '../static-pages';

/** The notice to all members. */
export const notice = new Slice(() => ({
  isPosted: false,
  fr: {
    title: 'Boutique fermée dimanche matin',
    message:
      'Nous améliorons la boutique ce dimanche de 6 h à 9 h. Vos offres restent accessibles.',
  },
  nl: {
    title: 'Winkel gesloten op zondagochtend',
    message:
      'We verbeteren de winkel deze zondag van 6 tot 9 uur. Uw aanbiedingen blijven bereikbaar.',
  },
}));

/**
 * Sent whole as translations, so both languages must carry the same keys.
 */
const oldBrowserTexts = {
  fr: {
    'ZELBO.old_browser.title': 'Votre navigateur est trop ancien pour le Club',
    'ZELBO.old_browser.text':
      'Mettez votre navigateur à jour, ou ouvrez le Club dans un navigateur plus récent.',
    'ZELBO.old_browser.help':
      'Besoin d’aide ? Votre courtier Odalie vous répond, et vos avantages vous attendent.',
  },
  nl: {
    'ZELBO.old_browser.title': 'Uw browser is te oud voor de Club',
    'ZELBO.old_browser.text': 'Werk uw browser bij, of open de Club in een recentere browser.',
    'ZELBO.old_browser.help':
      'Hulp nodig? Uw Odalie-makelaar helpt u verder, en uw voordelen wachten op u.',
  },
};

export const routes: Route[] = [
  api('GET', '/:language/:key/program/get_program_definition', ({ programme, headers }, state) => {
    // Read from state on each call, not from a constant, so a definition changed there shows in
    // the next answer.
    const definition = definitions.of(state)[programme.language];
    // The site needs an absolute address here.
    const logoutPage = new URL(definition.logoutPage, `http://${headers['host']}`).href;
    // The absolute address overrides the stored one in a copy, so the definition in state stays as
    // it was.
    return { body: { ...definition, logoutPage } };
  }),
  // For the page that old browsers get.
  api('GET', '/:language/:key/program/get_angular_definition', ({ programme }, state) => {
    const { id, title } = definitions.of(state)[programme.language];
    return { body: { id, title, translations: oldBrowserTexts[programme.language] } };
  }),
  // An empty record means no notice.
  memberApi('GET', '/:language/:key/program/alert', ({ programme }, state) => {
    // Taking isPosted out leaves an object with languages only, which can be indexed by the
    // programme's language.
    const { isPosted, ...texts } = notice.of(state);
    return { body: isPosted ? texts[programme.language] : {} };
  }),
  {
    method: 'POST',
    path: '/notice',
    handle: (_, state) => {
      // A switch: the first post shows the notice and the next one hides it again.
      notice.of(state).isPosted = !notice.of(state).isPosted;
      return { status: 303, headers: { location: '/sandbox/' } };
    },
  },
  {
    method: 'POST',
    path: '/programme',
    handle: ({ body }, state) => {
      const name = field(body, 'name') ?? '';
      // Only an own key of exampleProgrammes counts as a name, so an inherited one such as
      // "toString" does not pass. Anything else is handed on as undefined.
      playProgramme(
        Object.hasOwn(exampleProgrammes, name) ? (name as ExampleName) : undefined,
        state,
      );
      return { status: 303, headers: { location: '/sandbox/' } };
    },
  },
  api('GET', '/:language/:key/program/get_page/:id', ({ params, programme }) => {
    // An id that is not a number becomes NaN, finds no page and is refused with 404.
    const page = staticPages[Number(params['id'])];
    return page ? envelope(page[programme.language]) : refusal(404, 'page.error.unknown');
  }),
  api('GET', '/:language/:key/program/pages_type', () => ({
    body: { ...Object.fromEntries(Object.keys(staticPages).map((id) => [id, true])), 11: false },
  })),
  api('GET', '/:language/:key/tag-manager/data-layer/:container', ({ programme }) => ({
    body: { value: { program_id: programme.id, program_name: 'Club Odalie' } },
  })),
  ...['/:language/:key/front/error/logger', '/:language/front/error/logger'].map((path) =>
    api('POST', path, () => envelope(null)),
  ),
];
