/*
 * Pins the exact address and encoded body of five registration requests. Each row holds a call on
 * the service and the request it must lead to, so a renamed, reordered or differently encoded
 * field fails the row. The API key closes each expected body.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { sentRequest } from '../session/session.testing';
import { RegisterService } from './register.service';

describe('RegisterService', () => {
  const visitor = { email: ' Lotte+x@Example.COM ', password: 'a&b=c+d' };
  // The e-mail is trimmed and put in lower case before encoding, and its + becomes %2B. The
  // password keeps its case, and its &, = and + are escaped so that they cannot split the form
  // body.
  const encoded = { email: 'lotte%2Bx%40example.com', password: 'a%26b%3Dc%2Bd' };

  // Opt-ins { 12: 1, 3: 1, 7: 0 } become optins[0]=3 and optins[1]=12: integer keys are enumerated
  // in ascending order, and the refused 7 is left out. Civility 0 and the empty phone are absent
  // from that body too, while a first connection sends an empty zipcode and phone. After single
  // sign-on, missing values travel as the text "null" and an unanswered opt-in as 0.
  it.each<
    [
      as: string,
      ask: (service: RegisterService) => Observable<unknown>,
      address: string,
      body: string,
    ]
  >([
    [
      'a registration',
      (service) =>
        service.register({
          ...visitor,
          civility: 0,
          firstname: 'Lotte',
          phone: '',
          zipcode: '1000',
          optIn: 1,
          optIns: { 12: 1, 3: 1, 7: 0 },
        }),
      'POST /fr/sample-key/user/save',
      `firstname=Lotte&lastname=&email=${encoded.email}&opt_in=1&opt_in_client=0` +
        `&new_password=${encoded.password}&address%5Bzipcode%5D=1000` +
        '&optins%5B0%5D=3&optins%5B1%5D=12&card=&create_token=&apikey=sample-key',
    ],
    [
      'a registration without a card',
      (service) => service.cardlessRegister({ birthday: '1980-05-31', langCode: 'nl' }),
      'POST /fr/sample-key/user/save_cardless',
      'firstname=&lastname=&email=&opt_in=0&opt_in_client=0&new_password=' +
        '&birthday=1980-05-31&lang_code=nl&apikey=sample-key',
    ],
    [
      'a first connection',
      (service) => service.autologinRegister({ ...visitor, civility: 2 }),
      'POST /fr/sample-key/user/autologin_save',
      `zipcode=&phone=&password=${encoded.password}&opt_in=0&email=${encoded.email}` +
        '&civility=2&apikey=sample-key',
    ],
    [
      'a registration after single sign-on',
      (service) =>
        service.rewardPointsRegister({
          otherId: 41,
          pocInternalId: 'B7',
          optIn: 1,
          cguPoc: false,
          cguUser: true,
          newPoc: 0,
          newUser: 1,
          userExternalState: true,
          userOtherState: false,
          nbEmployees: 3,
          poc_opt_ins: [
            { code: 'mail', was_accepted: true },
            { code: 'sms', was_accepted: null },
          ],
        }),
      'POST /fr/sample-key/user/save_reward_points',
      'num_client=41&poc_internal_id=B7&opt_in=1&cgu_poc=0&cgu_user=1&new_poc=0&new_user=1' +
        '&user_external_state=1&user_other_state=0&phone=null&poc_name=null&creation_date=null' +
        '&nb_employees=3&naf=null&siret=null&zipcode=null&poc_opt_in_mail=1&poc_opt_in_sms=0' +
        '&apikey=sample-key',
    ],
    [
      'a registration link',
      (service) => service.smoothRegister({ createToken: 'a/b' }),
      'POST /fr/user/retrieve-inscription-infos/a%2Fb',
      'apikey=sample-key',
    ],
  ])('sends %s', (_, ask, address, body) => {
    // The service is called inside the callback, so the request is made while sentRequest is
    // observing.
    expect(sentRequest(() => ask(TestBed.inject(RegisterService)))).toEqual([address, body]);
  });
});
