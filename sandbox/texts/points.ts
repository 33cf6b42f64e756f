import { Texts } from '../texts';

/** The member's reward points: where they come from, and giving them to a charity. */
export const fr: Texts = {
  csr: {
    error: { unknown: 'Ce projet est terminé, ou n’existe pas.' },
    form: {
      errors: {
        amount: 'Choisissez un des montants proposés.',
        not_enough_points: 'Vous n’avez pas assez de points.',
      },
    },
  },
  donation: {
    amount: 'Combien de points donnez-vous ?',
    anonymize: 'Donner sans dire mon nom',
    balance: 'Vous avez {{points}} points.',
    broker: '{{points}} points donnés par les clients de votre courtier',
    days: 'Encore {{days}} jours',
    given: '{{points}} points',
    goal: 'sur {{points}} espérés',
    participants: '{{count}} participants',
    progress: 'Points donnés jusqu’ici',
    submit: 'Donner mes points',
    thanks: 'Merci ! Vos points sont arrivés.',
    too_few_points:
      'Vous n’avez pas assez de points pour ce don. Choisissez un plus petit montant.',
  },
  'reward-point': {
    detail: { name: 'Mes points' },
    history: {
      balance: '{{points}} points',
      empty: 'Vos points apparaîtront ici dès que vous en aurez gagné.',
      less: 'Réduire',
      more: '+ {{count}}',
      title: 'Mes points',
      unit: 'points',
      use: 'Ils paient les réductions de la boutique et débloquent des offres. Vous pouvez aussi <a href="/fr/donation/cour-verte">les transformer en arbres pour une cour d’école</a>.',
    },
  },
};

export const nl: Texts = {
  csr: {
    error: { unknown: 'Dit project is afgelopen of bestaat niet.' },
    form: {
      errors: {
        amount: 'Kies een van de voorgestelde aantallen.',
        not_enough_points: 'U hebt niet genoeg punten.',
      },
    },
  },
  donation: {
    amount: 'Hoeveel punten geeft u?',
    anonymize: 'Geven zonder mijn naam te vermelden',
    balance: 'U hebt {{points}} punten.',
    broker: '{{points}} punten gegeven door de klanten van uw makelaar',
    days: 'Nog {{days}} dagen',
    given: '{{points}} punten',
    goal: 'van de gehoopte {{points}}',
    participants: '{{count}} deelnemers',
    progress: 'Punten die al gegeven zijn',
    submit: 'Mijn punten geven',
    thanks: 'Bedankt! Uw punten zijn aangekomen.',
    too_few_points: 'U hebt niet genoeg punten voor deze gift. Kies een kleiner aantal.',
  },
  'reward-point': {
    detail: { name: 'Mijn punten' },
    history: {
      balance: '{{points}} punten',
      empty: 'Uw punten verschijnen hier zodra u er verdient.',
      less: 'Inklappen',
      more: '+ {{count}}',
      title: 'Mijn punten',
      unit: 'punten',
      use: 'Ze betalen de kortingen in de winkel en geven aanbiedingen vrij. U kunt ze ook <a href="/nl/donation/cour-verte">omzetten in bomen voor een speelplaats</a>.',
    },
  },
};
