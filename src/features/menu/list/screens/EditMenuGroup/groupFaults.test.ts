/*
 * Tests the rules for a group's name and selling hours, and the way from a group to the form and
 * back to the input for the server. It uses the app's own store, since the pattern for the
 * recommended name comes from the remote configuration and the form needs its initial state.
 */
import {store} from '@/app/store';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {formatSellingTime, sellingTimes} from '../../sellingTime';
import {findNameFault, findTimeFault} from './groupFaults';
import {toGroupForm, toGroupInput} from './groupForm';

// Keeps the broken pattern that one test stores from reaching the tests after it.
beforeEach(() => void store.dispatch({type: 'RESET'}));

// "RECOMMENDED" is refused but "Recommended soups" isn't, so containing the word is not enough.
// "drinks" is taken because "Drinks" exists: case doesn't count.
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
])(
  'findNameFault for the name %j, with the recommended name refused (%s), returns %s',
  (name, refusesRecommended, fault) => {
    expect(findNameFault(name, ['Drinks', 'Rice'], refusesRecommended)).toBe(fault);
    // The second call returns the same: the pattern keeps no state.
    expect(findNameFault(name, ['Drinks', 'Rice'], refusesRecommended)).toBe(fault);
  },
);

test("if the pattern from the remote configuration doesn't compile, the default pattern is used", () => {
  // The unclosed bracket makes `new RegExp` throw, which leads into the `catch` branch with the
  // default pattern.
  const setting = {key: 'recommendedMenuGroupNameRegex', remoteConfigValue: '(broken'} as const;
  store.dispatch(eventRemoteConfig.updateRemoteConfig(setting));
  expect(findNameFault('recommended', [], true)).toBe('recommended');
});

// An end before the start means that the hours go past midnight. Only equal or missing times are
// faults.
test.each([
  ['22:00', '02:00', true],
  ['00:00', '23:59', true],
  ['10:00', '10:00', false],
  ['', '10:00', false],
])('selling hours from %j to %j are valid: %s', (start, end, isRight) => {
  expect(findTimeFault(start, end) === undefined).toBe(isRight);
});

test('the selectable times go from 00:00 to 23:59', () => {
  // 48 half hours from 00:00 to 23:30, plus 23:59, make 49 times.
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
 * The start of 0 is the ambiguous case: `toTimeField` turns it into "", and `completeTimes` makes
 * it "00:00" because the end is set. `forbidOmxAddItem` is true because a new group gets false, so
 * a lost value would show.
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
/**
 * Read while the tests are being set up, before any of them runs. It supplies the fields that
 * `toGroupForm` doesn't return.
 */
const empty = store.getState().ui.editMenuGroupPage;

test('saving an unchanged group keeps its values, including its lock', () => {
  const page = {...empty, ...toGroupForm(group, true)};
  expect([page.startTime.value, page.endTime.value, page.englishName.value]).toEqual(['00:00', '10:15', 'Tom yum']);
  // The form shows "Tom yum", but the input has an empty English name: an automatic translation
  // isn't sent as if staff had typed it.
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

test('after a new name was typed, the English name is sent empty, so that the server translates', () => {
  const page = {...empty, ...toGroupForm({...group, name: {...group.name, english: 'Hot soup'}}, true)};
  // Changes only the main name, as typing does, and leaves "Hot soup" in the form.
  const nameFor = (primary: string) =>
    toGroupInput({...page, primaryName: {value: primary}}, {group, restaurantId: 1, isTranslated: true}).name;
  // The second name also shows that spaces and the zero-width space around it are removed.
  expect([nameFor('ต้มยำ'), nameFor(' แกง\u200B ')]).toEqual([
    {primary: 'ต้มยำ', english: 'Hot soup'},
    {primary: 'แกง', english: ''},
  ]);
});
