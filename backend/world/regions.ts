/*
 * Finds the quarter nearest to a pair of coordinates and returns its postcode with the regions
 * around it, from the city down to the sub-district. The position in `quarters` also gives the
 * ids, so a new order there changes them.
 */
import {names} from './businesses';

/** Quarters of Bangkok. `at`: latitude and longitude. */
const quarters = [
  {
    at: [13.7236, 100.5671],
    zipCode: '10110',
    subDistrict: ['คลองตัน', 'Khlong Tan'],
    district: ['คลองเตย', 'Khlong Toei'],
  },
  {at: [13.7314, 100.5414], zipCode: '10330', subDistrict: ['ลุมพินี', 'Lumphini'], district: ['ปทุมวัน', 'Pathum Wan']},
  {at: [13.7989, 100.5482], zipCode: '10900', subDistrict: ['จตุจักร', 'Chatuchak'], district: ['จตุจักร', 'Chatuchak']},
  {
    at: [13.7437, 100.4889],
    zipCode: '10600',
    subDistrict: ['วัดอรุณ', 'Wat Arun'],
    district: ['บางกอกใหญ่', 'Bangkok Yai'],
  },
  {
    at: [13.7649, 100.5383],
    zipCode: '10400',
    subDistrict: ['ถนนพญาไท', 'Thanon Phaya Thai'],
    district: ['ราชเทวี', 'Ratchathewi'],
  },
] as const;

const region = (id: number, type: string, [thai, english]: readonly [string, string]) => ({
  id,
  type,
  name: names(thai, english),
});
const bangkok = ['กรุงเทพมหานคร', 'Bangkok'] as const;

/** Regions of the quarter that is nearest to a place. */
export function regionsAt({latitude, longitude}: {latitude: number; longitude: number}) {
  // Measured in degrees, not kilometres, which is enough to compare places within one city.
  const distance = ({at}: (typeof quarters)[number]) => Math.hypot(at[0] - latitude, at[1] - longitude);
  // For 13.73, 100.54 this gives index 1: postcode 10330, district 11 and sub-district 21. If two
  // quarters are equally near, the first wins.
  const index = quarters.findIndex(quarter => distance(quarter) === Math.min(...quarters.map(distance)));
  const {zipCode, subDistrict, district} = quarters[index] ?? quarters[0];
  return {
    zipCode,
    region: region(1, 'REGION', bangkok),
    city: region(2, 'CITY', bangkok),
    district: region(10 + index, 'DISTRICT', district),
    subDistrict: region(20 + index, 'SUB_DISTRICT', subDistrict),
  };
}
