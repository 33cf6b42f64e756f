import { Texts } from '../texts';

export const fr: Texts = {
  teaser: {
    modal: {
      txt: 'Vous visitez. Et si vous <em>entriez</em> ?',
      close: 'Continuer la visite',
      cta: { sso: 'Me connecter avec Odalie' },
    },
  },
  login: {
    resend_mail: 'Renvoyer l’e-mail de confirmation',
    mail_sent: 'L’e-mail de confirmation est reparti. Ouvrez-le, puis connectez-vous.',
  },
};

export const nl: Texts = {
  teaser: {
    modal: {
      txt: 'U kijkt rond. Waarom niet <em>binnenkomen</em>?',
      close: 'Verder rondkijken',
      cta: { sso: 'Aanmelden met Odalie' },
    },
  },
  login: {
    resend_mail: 'De bevestigingsmail opnieuw sturen',
    mail_sent: 'De bevestigingsmail is opnieuw verstuurd. Open hem en meld u dan aan.',
  },
};
