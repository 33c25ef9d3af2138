/*
 * Checks three things: which group names are refused, which selling times can be saved, and
 * whether a group survives the way into the edit form and back. The fault finders are called
 * directly with plain values, while the recommended name pattern reaches them through the shared
 * store. For the round trip, `toGroupForm` turns a group into form fields, these are laid over the
 * empty page state, and `toGroupInput` makes the server input from the result.
 */
import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {formatSellingTime, sellingTimes} from '../../sellingTime';
import {toGroupForm, toGroupInput} from './groupForm';
import {findNameFault, findTimeFault} from './validateMenuGroup';

// The store is shared by the whole file, and one test below writes a pattern to it.
beforeEach(() => void store.dispatch({type: 'RESET'}));

// "drinks" clashes with "Drinks", so case doesn't count. "Recommended soups" passes, so the
// reserved name has to be the whole name and not just its start.
test.each<[string, boolean, ReturnType<typeof findNameFault>]>([
  ['', true, 'empty'],
  ['RECOMMENDED', true, 'recommended'],
  ['เมนูแนะนำ', true, 'recommended'],
  ['RECOMMENDED', false, undefined],
  ['Recommended soups', true, undefined],
  ['drinks', true, 'taken'],
  ['Tea 🍵', true, 'characters'],
  ['ชุดคนละครึ่ง', true, 'campaign'],
  ['Desserts', true, undefined],
])('the name %j (the platform keeps its own: %s) is %s', (name, keepsRecommended, fault) => {
  expect(findNameFault(name, ['Drinks', 'Rice'], keepsRecommended)).toBe(fault);
  // Nothing is left over from the last test.
  expect(findNameFault(name, ['Drinks', 'Rice'], keepsRecommended)).toBe(fault);
});

test("a pattern that doesn't compile gives way to the built-in one", () => {
  // The open bracket is never closed, so `RegExp` throws on this pattern.
  const setting = {key: 'recommendedMenuGroupNameRegex', remoteConfigValue: '(broken'} as const;
  store.dispatch(eventRemoteConfig.updateRemoteConfig(setting));
  expect(findNameFault('recommended', [], true)).toBe('recommended');
});

// An end before the start is right: 22:00 to 02:00 runs past midnight. Equal times and a missing
// time are faults.
test.each([
  ['22:00', '02:00', true],
  ['00:00', '23:59', true],
  ['10:00', '10:00', false],
  ['', '10:00', false],
])('selling from %j to %j can be saved: %s', (start, end, isRight) => {
  expect(findTimeFault(start, end) === undefined).toBe(isRight);
});

test('the times to choose from reach from midnight to the last minute', () => {
  // 48 half hours from 00:00 to 23:30, plus 23:59, make 49.
  expect([sellingTimes.length, sellingTimes[1], sellingTimes.at(-2), sellingTimes.at(-1)]).toEqual([
    49,
    '00:30',
    '23:30',
    '23:59',
  ]);
  // 615 minutes are 10 × 60 + 15.
  expect(formatSellingTime(615)).toBe('10:15');
});

/**
 * The start of 0 is midnight and must not be taken for a missing time. The English name is empty,
 * so the form falls back to the automatic translation.
 */
const group = {
  id: '7',
  gid: '7',
  name: {primary: 'ต้มยำ', thai: 'ต้มยำ', english: ''},
  nameAutoTranslate: {english: 'Tom yum'},
  recommended: false,
  useSellingTime: true,
  startSellingTime: 0,
  endSellingTime: 615,
  forbidOmxAddItem: true,
  numberOfItems: 2,
  menuGids: [],
};
const empty = store.getState().ui.editMenuGroupPage;

test('a group that was opened and saved stays as it is, its lock included', () => {
  const page = {...empty, ...toGroupForm(group, true)};
  expect([page.startTime.value, page.endTime.value, page.englishName.value]).toEqual(['00:00', '10:15', 'Tom yum']);
  // The form shows "Tom yum", but the input carries an empty English name: an untouched automatic
  // translation isn't saved as if staff had typed it.
  expect(toGroupInput(page, {group, restaurantId: 1, isTranslated: true})).toEqual({
    id: '7',
    restaurantId: 1,
    name: {primary: 'ต้มยำ', english: ''},
    useSellingTime: true,
    startSellingTime: 0,
    endSellingTime: 615,
    forbidOmxAddItem: true,
    recommended: false,
  });
});

test('an English name that belongs to an earlier name is left to the server', () => {
  const page = {...empty, ...toGroupForm({...group, name: {...group.name, english: 'Hot soup'}}, true)};
  const nameFor = (primary: string) =>
    toGroupInput({...page, primaryName: {value: primary}}, {group, restaurantId: 1, isTranslated: true}).name;
  // The second name loses its spaces and its zero-width space. As it differs from the opened name,
  // "Hot soup" no longer fits and is sent empty.
  expect([nameFor('ต้มยำ'), nameFor(' แกง\u200B ')]).toEqual([
    {primary: 'ต้มยำ', english: 'Hot soup'},
    {primary: 'แกง', english: ''},
  ]);
});
