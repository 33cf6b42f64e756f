import * as club from './static-pages/club';
import * as contract from './static-pages/contract';
import * as cookies from './static-pages/cookies';
import * as legal from './static-pages/legal';
import { StaticPage } from './static-pages/page';
import * as questions from './static-pages/questions';
import * as terms from './static-pages/terms';

/** The programme's pages by id. */
export const staticPages: Record<number, Record<'fr' | 'nl', StaticPage>> = {
  1: legal,
  2: terms,
  3: contract,
  4: club,
  5: cookies,
  8: questions,
};
