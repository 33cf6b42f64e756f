import { envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { invalidateToken } from '../members';
import { Route } from '../route';

export const routes: Route[] = [
  memberApi('POST', '/:language/:key/user/get', ({ member }) => envelope(member.record)),
  memberApi('POST', '/:language/:key/user/set_lang', ({ member, body }) => {
    const language = field(body, 'langCode');
    if (language !== 'fr' && language !== 'nl') {
      return refusal(400, 'error.unknown_language', 'The programme speaks French and Dutch.');
    }
    member.record.lang_code = language;
    return envelope(null);
  }),
  memberApi('PATCH', '/:language/:key/users/last-login', ({ member, body }) => {
    const moment = field(body, 'lastLogin');
    if (!moment || !/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(moment)) {
      return refusal(400, 'error.invalid_date', 'lastLogin is written YYYY-MM-DD HH:mm:ss.');
    }
    member.record.last_login = moment;
    return envelope(null);
  }),
  memberApi('GET', '/:language/:key/user/invalidate-authentication-token', ({ headers }, state) => {
    invalidateToken(headers['authorization'].replace('Bearer ', ''), state);
    return envelope(null);
  }),
];
