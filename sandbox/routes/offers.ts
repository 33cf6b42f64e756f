/*
 * Hands out the promotion codes of offers, either as an address of the partner's shop or printed
 * on a PDF coupon. The routes for members draw a code through `revealCode`, which can run out, and
 * the preview shows a fixed one. All of them find the offer together with its partner by id and
 * answer 404 when that fails.
 */
import { api, ApiCall, envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { headline } from '../partner-records';
import { offerById } from '../partners';
import { pdf } from '../pdf';
import { Route } from '../route';
import { revealCode } from '../world/codes';
import { findCoupon } from '../world/coupons';

/** Adds the code to the address of the partner's shop. */
function withCode(url: string | undefined, codePromo: string) {
  // Expects an address without a query of its own, because the code follows a question mark. An
  // offer without an address answers an empty string, so the member still gets the code.
  return { access: { codePromo, url: url ? `${url}?code=${codePromo}` : '' } };
}

const inDocument = {
  fr: {
    title: 'Votre bon du Club Odalie',
    for: (name: string) => `Au nom de ${name}`,
    code: (code: string) => `Code : ${code}`,
    use: 'À montrer sur papier ou sur votre téléphone, une seule fois.',
  },
  nl: {
    title: 'Uw bon van Club Odalie',
    for: (name: string) => `Op naam van ${name}`,
    code: (code: string) => `Code: ${code}`,
    use: 'Toon hem één keer, op papier of op uw telefoon.',
  },
};

const offerOf = ({ params }: ApiCall) => offerById(params['id']);

export const routes: Route[] = [
  memberApi('GET', '/:language/:key/partner/offer-code-promo/:id', (call, state) => {
    const found = offerOf(call);
    // One test covers both an unknown offer and an offer that works without a code.
    if (!found?.offer.access.needsCode) {
      return refusal(404, 'offer.error.unknown');
    }
    const code = revealCode(found.offer, call.member.record.id, state);
    return code
      ? envelope(withCode(found.offer.access.url, code))
      : refusal(400, 'offer.error.no_code_left');
  }),
  // A preview uses up no code and needs no member.
  api('GET', '/:language/:key/partner/offer-code-promo-preview/:id', (call) => {
    const found = offerOf(call);
    return found?.offer.access.needsCode
      ? envelope(withCode(found.offer.access.url, 'CLUB-APERCU'))
      : refusal(404, 'offer.error.unknown');
  }),
  // Answers a JSON string: the PDF in base 64.
  memberApi('GET', '/:language/:key/partner/download-custom-coupon/:id', (call, state) => {
    const { member, programme, params } = call;
    // Searched with the member's id as well as the coupon's, so the number alone is not enough to
    // get the document.
    const coupon = findCoupon(Number(params['id']), member.record.id, state);
    // Without a coupon this looks up the text `undefined`. The check below therefore tests the
    // coupon too and does not rely on this search failing.
    const found = offerById(String(coupon?.offer));
    if (!coupon || !found) {
      return refusal(404, 'offer.error.unknown_coupon');
    }
    const { offer, partner } = found;
    // An offer without codes prints the coupon's own number: coupon 12 shows `ODALIE-12`. So only
    // offers with codes can run into the refusal below.
    const code = offer.access.needsCode
      ? revealCode(offer, member.record.id, state)
      : `ODALIE-${coupon.id}`;
    if (!code) {
      return refusal(400, 'offer.error.no_code_left');
    }
    const texts = inDocument[programme.language];
    const name = [field(member.record, 'firstname'), field(member.record, 'lastname')].join(' ');
    const lines = [partner.name, headline(offer, programme), texts.for(name), texts.code(code)];
    return { body: pdf(texts.title, [...lines, texts.use]).toString('base64') };
  }),
];
