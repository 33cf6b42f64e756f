import { CartEffect } from '@core/cart/cart.effect';
import { VensaCartEffect } from '@core/cart/vensa-cart.effect';
import { PaymentMemoryEffect } from '@core/checkout/payment/payment-memory.effect';
import { OptInEffect } from '@core/opt-ins/opt-in.effect';
import { SurveyEffect } from '@core/surveys/survey.effect';

/** Effects that only members need */
export const memberEffects = [
  CartEffect,
  VensaCartEffect,
  PaymentMemoryEffect,
  OptInEffect,
  SurveyEffect,
];
