import type {Business} from '@/store/business';

export type Address = Partial<NonNullable<NonNullable<Business['businessInformation']['contact']>['address']>>;

/** Whether the text ends in Thai. */
export const isThaiText = (text: string) => /[\u0E00-\u0E7F'][^A-Za-z]+$/.test(text);

const numberInWords = /^เลขที่\s\d{1,4}-?\/?\d{0,4}\/?\d{0,4}/;

/** The house number at the beginning of a street address; empty when there is none. */
export function getHouseNumber(address: string): string {
  const [beforeComma = '', ...afterComma] = address.split(', ');
  if (afterComma.length > 0) return beforeComma;
  const [written] = numberInWords.exec(address) ?? [];
  if (written) return written;
  const [first = '', ...others] = address.split(' ');
  return others.length > 0 && /\d/.test(first) ? first.replace(/[,\s]/g, '') : '';
}

/** What a sub-district, a district or the country begins with. */
const regionWords = ['ตำบล', 'ต.', 'แขวง', 'เขต', 'อ.', 'อำเภอ', 'ประเทศไทย', 'Thailand'];

/** What may stand before the names of a sub-district, a district and a province. */
const regionTitles = ['ตำบล|ต\\.|แขวง', 'อำเภอ|อ\\.|เขต', 'จังหวัด|จ\\.'];

/** The regions at the end of an address, in their order: a road may be called like one of them. */
function findOwnEnding(text: string, regions: (string | null | undefined)[]): number {
  if (!regions.every(Boolean)) return -1;
  const escapeForRegExp = (name = '') => name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  const names = regions.map((name, index) => `[\\s,]+(?:${regionTitles[index]})?\\s*${escapeForRegExp(name ?? '')}`);
  return text.search(new RegExp(`${names.join('')}[\\s,]*(?:\\d{5})?[\\s,]*$`));
}

/** What the regions are called in the language of the text. */
const regionsFor = (text: string, {subDistrict, district, city}: Address) =>
  [subDistrict, district, city].map(region => region?.name?.[isThaiText(text) ? 'thai' : 'english']);

/** The street address between the house number and the regions. */
export function getStreetName(address: Address): string {
  const {streetAddress, zipcode} = address;
  if (!streetAddress) return '';
  const regions = regionsFor(streetAddress, address);
  const rest = streetAddress.replace(getHouseNumber(streetAddress), '').replace(',', '');
  const ending = findOwnEnding(rest, regions);
  if (ending >= 0) return rest.slice(0, ending).trim();

  const ends = [...regionWords, ...regions, zipcode, ',']
    .map(word => (word ? rest.indexOf(word) : -1))
    .filter(index => index >= 0);
  return rest.slice(0, Math.min(rest.length, ...ends)).trim();
}

type StreetParts = {houseNo: string; street: string};

/** Parts kept by `keepStreetParts`, by the whole street address. */
const keptParts = new Map<string, StreetParts>();

export const streetPartsOf = (address: Address): StreetParts =>
  keptParts.get(address.streetAddress ?? '') ?? {
    houseNo: getHouseNumber(address.streetAddress ?? ''),
    street: getStreetName(address),
  };

/** For a shop whose pin moves: among the regions of another place, a road called like that would lose its name. */
export function keepStreetParts(address: Address) {
  const text = address.streetAddress ?? '';
  // Without its own regions at its end they are no more than a guess.
  if (findOwnEnding(text, regionsFor(text, address)) >= 0) keptParts.set(text, streetPartsOf(address));
}
