import { CartEffect } from '@core/cart/cart.effect';
import { VensaCartEffect } from '@core/cart/vensa-cart.effect';
import { OptInEffect } from '@core/opt-ins/opt-in.effect';
import { SurveyEffect } from '@core/surveys/survey.effect';

/** What goes on behind the pages of a member. */
export const memberEffects = [CartEffect, VensaCartEffect, OptInEffect, SurveyEffect];
