/**
 * Text keys that the site completes at runtime: the prefix in the code, with all endings. Message codes of
 * the API, which complete "ZELBO.", need no entry.
 */
export const completedKeys: Record<string, readonly string[]> = {
  'ZELBO.cookies.': ['required', 'optional', 'google'].flatMap((group) => [
    `${group}.title`,
    `${group}.description`,
  ]),
  // The test reads the others from the routes.
  'ZELBO.breadcrumb.': ['home'],
  'ZELBO.make_a_wish.account.state_': ['1', '2', '3', '4'],
  'ZELBO.forms.errors.': [
    ...['required', 'invalid', 'minlength', 'maxlength', 'min', 'max'],
    ...['email', 'phone', 'zipcode', 'names', 'luhn', 'notMatching'],
    ...['incorrectPassword', 'serverError', 'error'],
  ],
  'form.field.': [
    ...['required', 'minlength', 'maxlength', 'min', 'max'],
    ...['email', 'phone', 'notMatching', 'invalid'],
  ],
  'ZELBO.cookies_disclaimer.modal.text': ['', '_app'],
  'ZELBO.cookies_disclaimer.quick_modal.text': ['', '_app'],
  'ZELBO.product.errors.': ['min_quantity', 'max_quantity'],
  'ZELBO.partner-detail.favorite.': ['add', 'remove'],
  'ZELBO.partner-detail.offer.access.': ['url', 'coupon'],
  'ZELBO.partner-detail.offer.access.shop_url_': ['quvo', 'vensa'],
  'ZELBO.home-connected.accessType.items.': ['offline', 'online', 'webshop'],
  'ZELBO.cart.detail.cart_details.country.': ['be', 'fr', 'lu', 'nl'],
  'ZELBO.cart.payment.end.text.': [
    ...['success', 'error', 'checking', 'unknown'],
    ...['ordered', 'told'],
  ],
  'ZELBO.offline_payment.block_access.go_to_': ['card', 'transfer'],
  'ZELBO.offline_payment.content.': ['card', 'transfer'],
  'ZELBO.reward-point.cart.sorry.': ['cart', 'payment', 'product'],
  'ZELBO.orders.detail.sections.retailers.': ['quvo_dedodizu', 'vensa'].flatMap((shop) => [
    `${shop}.title`,
    ...['articles', 'quantity', 'price', 'download'].map((name) => `${shop}.headers.${name}`),
  ]),
  'ZELBO.forms.fields.': [
    ...['password', 'confirm_password', 'passwordConfirmation'],
    ...['newPassword', 'newPasswordConfirmation'],
  ],
  'ZELBO.register.terms.': ['opt_in', 'opt_out'],
  'ZELBO.register.step3.register_step3_form_optin_cgu_label': ['', '_app'],
  'ZELBO.register.step3.register_step3_form_civility_': ['male_label', 'female_label'],
  'ZELBO.survey.question.type.feeling.': ['bad', 'fair', 'good'],
  'ZELBO.place.place_detail.article.type.': [
    'assurance',
    'ebillet_cinema',
    'ebillet_vensa',
    'rechargement',
    'skipass',
  ],
  'ZELBO.cart.address.types.': ['billing', 'delivery'],
  'ZELBO.cart.address.form.': [
    'country.label',
    ...['firstname', 'lastname', 'address', 'zipcode', 'city', 'phone', 'email'].flatMap(
      (field) => [`${field}.label`, `${field}.placeholder`],
    ),
  ],
  'ZELBO.cart.delivery.address.': ['billing', 'delivery'],
  'ZELBO.cart.delivery.summary.fees.': ['delivery.label', 'management.label'],
  'ZELBO.cart.summary.gift_code.': ['not_applied', 'used_alone'],
  'ZELBO.cart.summary.fees.': ['delivery.label', 'management.label'],
  'ZELBO.cart.personalization.form.': [
    ...['birthdate.label', 'sessionStart.parc.label'],
    ...['keycard', 'firstname', 'lastname'].flatMap((field) => [
      `${field}.label`,
      `${field}.placeholder`,
    ]),
  ],
  'ZELBO.partner.catalog.filter.filters.items.': [
    ...['offline', 'card', 'personalCoupon', 'quvoShop'],
    ...['online', 'webshop'],
  ],
};
