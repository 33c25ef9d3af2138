import type {Business} from '@/store/business';

// The server has an address as a single text: house number, street, and then the regions (sub-district, district and
// province, here `city`). Forms show house number and street in fields of their own, so they have to be found in the
// text. Examples:
// - "12/3, ถนนสุขุมวิท คลองตัน คลองเตย กรุงเทพมหานคร": house number "12/3", street "ถนนสุขุมวิท"
// - "123 Moo 4 Bang Phli Thailand": house number "123", street "Moo 4"

export type Address = Partial<NonNullable<NonNullable<Business['businessInformation']['contact']>['address']>>;

/**
 * True if the text ends in Thai: after a Thai character comes at least one more character, but no Latin letter. An
 * apostrophe counts as a Thai character, for no known reason.
 */
export const isThaiText = (text: string) => /[\u0E00-\u0E7F'][^A-Za-z]+$/.test(text);

/** A house number after the Thai word for "number". */
const labelledNumber = /^เลขที่\s\d{1,4}-?\/?\d{0,4}\/?\d{0,4}/;

/** Returns the text before the first comma or, without a comma, the number at the start. Empty if there is none. */
export function getHouseNumber(address: string): string {
  const [beforeComma = '', ...afterComma] = address.split(', ');
  if (afterComma.length > 0) return beforeComma;
  const [labelled] = labelledNumber.exec(address) ?? [];
  if (labelled) return labelled;
  const [first = '', ...others] = address.split(' ');
  return others.length > 0 && /\d/.test(first) ? first.replace(/[,\s]/g, '') : '';
}

/** If an address doesn't end with complete regions, its street ends before the first of these words, at the latest. */
const streetEndWords = ['ตำบล', 'ต.', 'แขวง', 'เขต', 'อ.', 'อำเภอ', 'ประเทศไทย', 'Thailand'];

/** Titles that can precede the names of the sub-district, the district and the province, in this order. */
const titlePatterns = ['ตำบล|ต\\.|แขวง', 'อำเภอ|อ\\.|เขต', 'จังหวัด|จ\\.'];

/**
 * Returns where the regions begin at the end of an address, or -1. They must be complete, since a road can have a
 * region's name.
 */
function findRegionsAtEnd(text: string, regions: (string | null | undefined)[]): number {
  if (!regions.every(Boolean)) return -1;
  const escapeForRegExp = (name = '') => name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  const names = regions.map((name, index) => `[\\s,]+(?:${titlePatterns[index]})?\\s*${escapeForRegExp(name ?? '')}`);
  return text.search(new RegExp(`${names.join('')}[\\s,]*(?:\\d{5})?[\\s,]*$`));
}

const regionsFor = (text: string, {subDistrict, district, city}: Address) =>
  [subDistrict, district, city].map(region => region?.name?.[isThaiText(text) ? 'thai' : 'english']);

/** Returns the position of the first word that can't belong to the street, or else the end of the text. */
function guessStreetEnd(text: string, namesAfterStreet: (string | null | undefined)[]): number {
  const positions = [...streetEndWords, ...namesAfterStreet, ',']
    .map(word => (word ? text.indexOf(word) : -1))
    .filter(position => position >= 0);
  return Math.min(text.length, ...positions);
}

/** Returns the text between the house number and the regions. */
export function getStreetName(address: Address): string {
  const {streetAddress, zipcode} = address;
  if (!streetAddress) return '';
  const regions = regionsFor(streetAddress, address);
  const streetAndRegions = streetAddress.replace(getHouseNumber(streetAddress), '').replace(',', '');
  const regionsStart = findRegionsAtEnd(streetAndRegions, regions);
  if (regionsStart >= 0) return streetAndRegions.slice(0, regionsStart).trim();
  return streetAndRegions.slice(0, guessStreetEnd(streetAndRegions, [...regions, zipcode])).trim();
}

type StreetParts = {houseNo: string; street: string};

/** House numbers and streets that `keepStreetParts` has stored. The keys are whole street addresses. */
const keptParts = new Map<string, StreetParts>();

export const streetPartsOf = (address: Address): StreetParts =>
  keptParts.get(address.streetAddress ?? '') ?? {
    houseNo: getHouseNumber(address.streetAddress ?? ''),
    street: getStreetName(address),
  };

/**
 * Keeps house number and street before the user moves the shop's pin in the onboarding. Then the address gets other
 * regions than its text has, so the end of the street can't be found any more.
 */
export function keepStreetParts(address: Address) {
  const text = address.streetAddress ?? '';
  // If the text doesn't end with its regions, the parts are only a guess.
  if (findRegionsAtEnd(text, regionsFor(text, address)) >= 0) keptParts.set(text, streetPartsOf(address));
}
