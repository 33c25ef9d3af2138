import {isStaffDisabled, type StaffRecord} from './staffRecords';

const shops = [
  {id: 1, name: 'With terminal', posEnabled: true},
  {id: 2, name: 'Without', posEnabled: false},
];

it.each([
  ['without any shop', [], {}, true],
  ['where there is no terminal', [2], {}, true],
  ['where there is one, too', [2, 1], {}, false],
  ['in a shop that the list lacks', [2, 3], {}, false],
  ['with an account', [2], {userPhone: '+66812345678'}, false],
])('somebody %s can work: %#', (_, ids, account, expected) => {
  const data = ids.map(businessId => ({businessId, businessName: ''}));
  const record: StaffRecord = {userId: 9, name: 'Koi', businesses: {data}, ...account};
  expect(isStaffDisabled(record, shops)).toBe(expected);
});
