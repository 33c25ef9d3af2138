/*
 * Answers the map's two lookups from a fixed list in memory: a text search returns ids with
 * descriptions, and a second request trades an id for the coordinates. Nothing is stored between
 * the two, so a details request also works without a search before it.
 */
import type {Call} from '../server/call';

/** Places in Bangkok that the map's search can find. */
const places = [
  {
    id: 'hua-lamphong',
    name: 'Hua Lamphong Station (หัวลำโพง)',
    street: 'Rama IV Rd, Pathum Wan',
    lat: 13.7378,
    lng: 100.5174,
  },
  {id: 'lumphini', name: 'Lumphini Park (สวนลุมพินี)', street: 'Rama IV Rd, Lumphini', lat: 13.7314, lng: 100.5414},
  {
    id: 'or-tor-kor',
    name: 'Or Tor Kor Market (ตลาด อ.ต.ก.)',
    street: 'Kamphaeng Phet Rd, Chatuchak',
    lat: 13.7989,
    lng: 100.5482,
  },
  {
    id: 'victory',
    name: 'Victory Monument (อนุสาวรีย์ชัยสมรภูมิ)',
    street: 'Ratchawithi Rd, Ratchathewi',
    lat: 13.7649,
    lng: 100.5383,
  },
  {id: 'wat-arun', name: 'Wat Arun (วัดอรุณ)', street: 'Wang Doem Rd, Bangkok Yai', lat: 13.7437, lng: 100.4889},
];

export const placeRoutes = {
  'GET maps/place/autocomplete/json': ({searchParams}: Call) => {
    // Without `input`, the text is empty. Each name contains an empty text, so all places are
    // found.
    const text = (searchParams.get('input') ?? '').toLowerCase();
    // Searches the names only, not the streets: "rama" finds nothing, although two streets contain
    // it.
    const found = places.filter(({name}) => name.toLowerCase().includes(text));
    return {
      status: found.length ? 'OK' : 'ZERO_RESULTS',
      predictions: found.map(({id, name, street}) => ({place_id: id, description: `${name}, ${street}`})),
    };
  },
  'GET maps/place/details/json': ({searchParams}: Call) => {
    const place = places.find(({id}) => id === searchParams.get('place_id'));
    // A missing `place_id` is null here, which equals no id, so it ends as NOT_FOUND, too.
    if (!place) return {status: 'NOT_FOUND'};
    const {id, name, street, lat, lng} = place;
    return {
      status: 'OK',
      result: {place_id: id, name, formatted_address: `${name}, ${street}`, geometry: {location: {lat, lng}}},
    };
  },
};
