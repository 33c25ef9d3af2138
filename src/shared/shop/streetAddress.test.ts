/*
 * Checks how a one-line address splits into house number and street, and which texts count as
 * Thai.
 */
import {getHouseNumber, getStreetName, isThaiText} from './streetAddress';

/**
 * The same name serves both languages, so a row works whichever one is read. The cast to `never`
 * fits any parameter type.
 */
const region = (name: string) => ({name: {thai: name, english: name}}) as never;

// Each row holds the address, its sub-district, district and city, then the expected house number
// and street. Region names inside a street must survive: "ซอยเขตสีลม ถนนสีลม" stays whole although
// "สีลม" is the sub-district. With an empty district, "Phaya Thai" stays in the street.
it.each([
  ['12/3, ถนนสุขุมวิท คลองตัน คลองเตย กรุงเทพมหานคร', ['คลองตัน', 'คลองเตย', 'กรุงเทพมหานคร'], '12/3', 'ถนนสุขุมวิท'],
  ['12, ถนนสีลม สีลม บางรัก กรุงเทพมหานคร', ['สีลม', 'บางรัก', 'กรุงเทพมหานคร'], '12', 'ถนนสีลม'],
  [
    '12 ซอยเขตสีลม ถนนสีลม แขวงสีลม เขตบางรัก กรุงเทพมหานคร 10500',
    ['สีลม', 'บางรัก', 'กรุงเทพมหานคร'],
    '12',
    'ซอยเขตสีลม ถนนสีลม',
  ],
  ['5,  Ari Phaya Thai Bangkok', ['Ari', 'Phaya Thai', 'Bangkok'], '5', ''],
  ['88, Sukhumvit Road Khlong Tan Bangkok', ['Khlong Tan', 'Khlong Toei', 'Bangkok'], '88', 'Sukhumvit Road'],
  ['เลขที่ 45/6 หมู่ 2 ตำบลบ้านใหม่ อำเภอเมือง', ['บ้านใหม่', 'เมือง', 'นนทบุรี'], 'เลขที่ 45/6', 'หมู่ 2'],
  ['123 Moo 4 Bang Phli Thailand', ['Bang Phli Yai', 'Bang Phli', 'Samut Prakan'], '123', 'Moo 4'],
  ['Soi Ari, Phaya Thai', ['Sam Sen Nai', 'Phaya Thai', 'Bangkok'], 'Soi Ari', ''],
  ['99 Soi Ari Phaya Thai Bangkok', ['Sam Sen Nai', '', 'Bangkok'], '99', 'Soi Ari Phaya Thai'],
  ['7 Soi 1 (A.) Town 10110', ['(A.)', '', ''], '7', 'Soi 1'],
  ['7 Soi 1 Town 10110', ['', '', ''], '7', 'Soi 1 Town'],
  ['ซอยอารีย์', ['', '', ''], '', 'ซอยอารีย์'],
  ['', ['', '', ''], '', ''],
])('finds house number and street in "%s"', (streetAddress, [subDistrict = '', district = '', city = ''], ...found) => {
  const regions = {subDistrict: region(subDistrict), district: region(district), city: region(city)};
  const street = getStreetName({streetAddress, ...regions, zipcode: '10110'});
  expect([getHouseNumber(streetAddress), street]).toEqual(found);
});

// Digits beside Thai letters keep the answer true, while "ถนน Silom" and "Silom ก" expect false in
// either order.
it.each([
  ['ถนนสีลม 12', true],
  ["Soi '12", true],
  ['ถนน Silom', false],
  ['Silom ก', false],
  ['Silom', false],
])('the text "%s" counts as Thai: %s', (text, isThai) => expect(isThaiText(text)).toBe(isThai));
