import { randomUUID } from 'node:crypto';
import { ApiCall } from './api';
import { Member } from './members';
import { Slice, State } from './state';

/** Tokens with which members replace an expired card without signing in. */
export const renewTokens = new Slice(() => new Map<string, number>());

const expiring = {
  fr: 'Votre carte arrive à échéance le mois prochain. Votre courtier vous a envoyé la nouvelle.',
  nl: 'Uw kaart vervalt volgende maand. Uw makelaar stuurde u de nieuwe.',
};
const expired = {
  fr: 'Entrez le numéro de la nouvelle carte que votre courtier vous a envoyée.',
  nl: 'Vul het nummer in van de nieuwe kaart die uw makelaar u stuurde.',
};

/** The notice about a card that has expired or will soon; undefined for other cards. */
export function renewNotice({ card, record }: Member, { programme }: ApiCall, state: State) {
  if (card === 'expiring') {
    return { step: 'alerting-must-renew', alert: expiring[programme.language] };
  }
  if (card === 'expired') {
    const renewtoken = randomUUID();
    renewTokens.of(state).set(renewtoken, record.id);
    return { step: 'must-renew', renewtoken, alert: expired[programme.language] };
  }
  return undefined;
}
