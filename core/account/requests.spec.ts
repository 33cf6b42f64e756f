/*
 * Checks what the account services send and how they read the answers. The first table compares
 * method, address and encoded body as exact text, so the order of the fields and the escaping
 * count too. The later tests start a session, subscribe, and then answer the open requests by
 * hand. They cover a refusal inside a successful response and incomplete wish lists.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { LoginCheckFailure } from '../session/login.actions';
import { sentRequest, startSession } from '../session/session.testing';
import { MakeAWishService, type RecommendationList } from './make-a-wish.service';
import {
  PersonalInformationService,
  type PersonalInformationUpdate,
} from './personal-information.service';
import { UnsubscribeService } from './unsubscribe.service';

/**
 * The plus signs, the space and the slashes test the escaping: "+32 470" has to arrive as
 * `%2B32%20470`. The empty password shows that a mandatory field is sent even without a value, as
 * `current_password=`.
 */
const whole: PersonalInformationUpdate = {
  // The API depends on the order of the fields, not on that of the record.
  zipcode: '9000',
  phone: '+32 470',
  birthday: '14/05/1986',
  civility: 2,
  optin_partner: true,
  optin_quvo: 1,
  current_password: '',
  email: 'lotte+club@example.com',
  lastname: 'Peeters',
  firstname: 'Lotte',
  update_token: 'T1',
};

/**
 * A save has `apikey` at the start of the body, whereas the other requests in the table have it at
 * the end.
 */
const save = (fields: string) => ['POST /fr/sample-key/user/save', `apikey=sample-key&${fields}`];
/**
 * Resolved on each call, within the running case, because TestBed gives every case a new injector.
 */
const personal = () => TestBed.inject(PersonalInformationService);
const wishes = () => TestBed.inject(MakeAWishService);

it.each<[what: string, ask: () => Observable<unknown>, request: (string | null)[]]>([
  [
    'the password that unlocks',
    () => personal().getInformation({ password: 'a&b' }),
    ['POST /fr/sample-key/user/get', 'current_password=a%26b&apikey=sample-key'],
  ],
  [
    'every field of a member',
    () => personal().updateInformation(whole),
    save(
      'mode=2&update_token=T1&firstname=Lotte&lastname=Peeters&email=lotte%2Bclub%40example.com' +
        '&current_password=&civility=2&birthday=14%2F05%2F1986&phone=%2B32%20470&zipcode=9000' +
        '&opt_in=1&opt_in_client=1',
    ),
  ],
  [
    'no field that is empty or zero',
    () =>
      personal().updateInformation({
        ...whole,
        ...{ civility: null, birthday: null, phone: '', zipcode: undefined },
        ...{ optin_quvo: 0, optin_partner: null, current_password: 'secret' },
      }),
    save(
      'mode=2&update_token=T1&firstname=Lotte&lastname=Peeters&email=lotte%2Bclub%40example.com' +
        '&current_password=secret',
    ),
  ],
  [
    'a new password',
    () =>
      personal().updatePasswordChange({
        ...{ confirm_password: 'new+1', new_password: 'new+1', current_password: 'old' },
      }),
    save(
      'mode=2&update_token=false&current_password=old&new_password=new%2B1&confirm_password=new%2B1',
    ),
  ],
  [
    'a wish, without the photo that was not taken',
    () =>
      wishes().makeAWish({
        ...{ city: 'Gent', zipcode: '9000', address: ' 9000 Gent', name: 'Kwiek', desc: 'Fietsen' },
        ...{ picture: null, latitude: null, longitude: null },
      }),
    [
      'POST /fr/sample-key/recommandation/add',
      'name=Kwiek&desc=Fietsen&&&&address=%209000%20Gent&zipcode=9000&city=Gent&apikey=sample-key',
    ],
  ],
  [
    'the reasons for unsubscribing',
    () => TestBed.inject(UnsubscribeService).saveUnsubscribe('A@b.be ', [3, 8], 'token'),
    [
      'POST /fr/sample-key/unsubscribes',
      'email=a%40b.be&reasons%5B0%5D=3&reasons%5B1%5D=8&recaptcha=token&apikey=sample-key',
    ],
  ],
  [
    'an unsubscription without a reason',
    () => TestBed.inject(UnsubscribeService).saveUnsubscribe('a@b.be', [], 'token'),
    ['POST /fr/sample-key/unsubscribes', 'email=a%40b.be&recaptcha=token&apikey=sample-key'],
  ],
])('sends %s', (_, ask, request) => expect(sentRequest(ask)).toEqual(request));

it('treats a refusal with a success status as a failure', () => {
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const ends: string[] = [];
  // Records which callback ran, so a refusal that slips through as a value shows up as "taken".
  const watch = { next: () => ends.push('taken'), error: () => ends.push('refused') };
  personal().getInformation({ password: 'wrong' }).subscribe(watch);
  personal().updateInformation(whole).subscribe(watch);
  // `flush` answers with status 200 unless told otherwise, so code 2 in the body is the sole sign
  // of the refusal. The content is filled in to show that it doesn't turn the answer into a
  // success. Answers arrive synchronously, so `ends` is complete at the check below.
  for (const request of network.match(() => true)) {
    request.flush({ code: 2, message: 'Wrong password', content: { id: 7 } });
  }
  expect(ends).toEqual(['refused', 'refused']);
});

// In the first row the entry without name and address disappears, and state 3 gives the key that
// ends in `state_3`. A missing or null list becomes an empty one, and a null permission becomes
// false. With null as the whole content no list is delivered, so `read` stays undefined.
it.each<[content: object | null, list: RecommendationList | undefined]>([
  [
    {
      recommendations: [
        { name: 'Kwiek', state: 3 },
        { name: null, state: 2 },
      ],
      isAllowedToRecommend: false,
    },
    {
      recommendations: [{ name: 'Kwiek', state: 3, stateKey: 'ZELBO.make_a_wish.account.state_3' }],
      isAllowedToRecommend: false,
    },
  ],
  [{ isAllowedToRecommend: true }, { recommendations: [], isAllowedToRecommend: true }],
  [
    { recommendations: null, isAllowedToRecommend: null },
    { recommendations: [], isAllowedToRecommend: false },
  ],
  [null, undefined],
])('reads the list of wishes (%#)', (content, list) => {
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  let read: RecommendationList | undefined;
  // The empty error callback is needed: RxJS would otherwise report a failure as unhandled.
  wishes()
    .getWishList()
    .subscribe({ next: (answer) => (read = answer), error: () => undefined });
  // `expectOne` fails unless exactly one GET is open.
  network.expectOne(({ method }) => method === 'GET').flush({ code: 1, content });
  expect(read).toEqual(list);
});
