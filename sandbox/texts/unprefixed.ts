import { Texts } from '../texts';

/** The few keys that do not begin with "ZELBO.". */
export const fr: Texts = {
  app: { error: { ws_unknown: 'Un souci est survenu de notre côté. Réessayez dans un instant.' } },
  error: { api: { general: 'Un souci est survenu de notre côté. Réessayez dans un instant.' } },
};

export const nl: Texts = {
  app: { error: { ws_unknown: 'Er ging iets mis aan onze kant. Probeer het zo meteen opnieuw.' } },
  error: { api: { general: 'Er ging iets mis aan onze kant. Probeer het zo meteen opnieuw.' } },
};
