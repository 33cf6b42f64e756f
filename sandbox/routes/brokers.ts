/*
 * Tells members who their broker is, from a fixed list. The route compares the `pocInternalId` of
 * the member's record with the `internalId` of each broker and returns the whole matching entry.
 */
import { envelope, memberApi } from '../api';
import { Route } from '../route';

const PICTURES = '/sandbox/assets/medias/brokers';

/**
 * `internalId` is the link to the member records: change it here and members who carry the old
 * value lose their broker. Unused address lines stay empty strings, so both entries have the same
 * fields.
 */
const brokers = [
  {
    internalId: 'BRK-0419',
    officialName: 'Verzekeringen Van Damme',
    picture: `${PICTURES}/van-damme.svg`,
    logo: `${PICTURES}/van-damme-logo.svg`,
    address1: 'Kouter 28',
    address2: '',
    address3: '',
    zipcode: '9000',
    city: 'Gent',
    phone: '+32 9 223 34 45',
    email: 'info@vandamme-verzekeringen.example',
    website: 'https://www.vandamme-verzekeringen.example/',
    geolocation: { lat: 51.0499, lon: 3.7253 },
    pin_picto: `${PICTURES}/pin.svg`,
    shouldShowPocOnMap: true,
    shouldShowPocListOnMap: false,
    pocList: [],
  },
  {
    internalId: 'BRK-0207',
    officialName: 'Bureau Lambert & Fils',
    picture: `${PICTURES}/lambert.svg`,
    logo: `${PICTURES}/lambert-logo.svg`,
    address1: 'Rue de Fer 102',
    address2: 'Boîte 3',
    address3: '',
    zipcode: '5000',
    city: 'Namur',
    phone: '+32 81 22 71 60',
    email: 'bonjour@lambert-assurances.example',
    website: 'https://www.lambert-assurances.example/',
    geolocation: { lat: 50.4669, lon: 4.8665 },
    pin_picto: `${PICTURES}/pin.svg`,
    shouldShowPocOnMap: true,
    shouldShowPocListOnMap: false,
    pocList: [],
  },
];

/**
 * `find` gives undefined both for a member without an id and for an id that is not in the list, so
 * both cases get the empty list.
 */
export const routes: Route[] = [
  // An empty list replaces the record of a member without a broker.
  memberApi('GET', '/:language/:key/user/point_of_contact', ({ member }) =>
    envelope({
      pointOfContact:
        brokers.find(({ internalId }) => internalId === member.record['pocInternalId']) ?? [],
    }),
  ),
];
