/*
 * Checks which employees count as having only a PIN that no shop can use.
 */
import {hasOnlyUselessPin, type StaffRecord} from './staffRecords';

const shops = [
  {id: 1, name: 'With terminal', posEnabled: true},
  {id: 2, name: 'Without', posEnabled: false},
];

// No shop has id 3, so its lookup gives undefined rather than false. Ids 2 and 3 therefore expect
// false: an unknown shop might have a terminal.
it.each([
  ['without a shop', [], {}, true],
  ['in a shop without a terminal', [2], {}, true],
  ['in two shops, one with a terminal', [2, 1], {}, false],
  ['in a shop that is not in the list', [2, 3], {}, false],
  ['with a login', [2], {userPhone: '+66812345678'}, false],
])('an employee %s (ids: %j, login: %j) is disabled: %j', (_, ids, account, expected) => {
  const data = ids.map(businessId => ({businessId, businessName: ''}));
  const record: StaffRecord = {userId: 9, name: 'Koi', businesses: {data}, ...account};
  expect(hasOnlyUselessPin(record, shops)).toBe(expected);
});
