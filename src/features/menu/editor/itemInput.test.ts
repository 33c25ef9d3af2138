/*
 * Checks how the editor's form becomes the input of a save, which English name is sent for which
 * kind of shop, and how a combo gets its keywords. The name rules take no shop as an argument but
 * look up the present state, so each case first puts a shop into the store and builds its input
 * afterwards.
 */
import {store} from '@/app/store';
import type {MenuItem} from '@/shared/menu/menuRecords';
import type {PartnerComboConfig} from '@/shared/promotions/state/partnerPromotion';
import type {Business} from '@/store/business';
import {eventRestaurant} from '@/store/state/restaurant';
import {flagsOn} from '@/testing/session';
import {toItemInput} from './itemInput';
import {mutateComboMenu} from './itemNames';
import type {ItemForm} from './state/editMenuPage';

const {dispatch, getState} = store;
/**
 * Lays the changes over the form that is in the store at the time of the call, so a case only
 * names the fields that matter to it.
 */
const payload = (change: Partial<ItemForm>) => toItemInput(101, 1001, {...getState().ui.editMenuPage, ...change});
/**
 * Sets only the fields that tell a restaurant, a grocery shop and a shop with a point of sale
 * apart. The cast covers the rest of the record.
 */
const manage = (uiMode: string, mxEnabled = false) =>
  dispatch(eventRestaurant.setRestaurant({id: 1001, mxEnabled, businessInformation: {uiMode}} as Business));

// The tests share one store and one set of flags, so a shop or flag of one case would otherwise
// affect the next.
beforeEach(() => {
  dispatch({type: 'RESET'});
  flagsOn.clear();
});

test('toItemInput returns the typed values of a new item, without invisible characters', () => {
  const {menu, channels} = payload({
    primaryName: {value: ' ชาเย็น\u200B '},
    thaiName: {value: ' \u200B'},
    onlinePrice: {value: '12.5'},
    selfPickupPrice: {value: '0'},
    menuMultiChannelPrices: [
      {multiChannelId: '7', currentPrice: '', active: false},
      {multiChannelId: '8', currentPrice: '15', active: true},
    ],
  });
  // The price text "0" has to arrive as the number 0, not as undefined: a free item differs from
  // one without a pickup price.
  expect(menu).toMatchObject({
    restaurantId: 1001,
    name: {primary: 'ชาเย็น', thai: ''},
    price: 12.5,
    selfPickupPrice: 0,
    outOfStock: false,
  });
  // Id, VAT and status come from an edited item, which a new one lacks. The offline price is
  // undefined because its text is still empty.
  expect([menu.id, menu.offlinePrice, menu.nonVat, menu.menuStatus, menu.unit]).toEqual(Array(5).fill(undefined));
  // A channel price has no undefined form: `Number('')` makes 0 of the empty text.
  expect(channels).toEqual([
    {id: '7', price: 0, active: false},
    {id: '8', price: 15, active: true},
  ]);
});

/**
 * This English name differs from the "Tea" in the form, so the result shows which of the two was
 * sent.
 */
const item = {id: '5', name: {primary: 'ชา', english: 'Partner tea'}} as MenuItem;

// The second entry is a function because the shop must be set inside the test, after `beforeEach`
// has reset the store.
test.each<[string, () => unknown, Partial<ItemForm>, string]>([
  ['an entered name is sent', () => manage('FOOD'), {englishName: {value: 'Cha'}}, 'Cha'],
  ['a translated name is left empty', () => manage('FOOD'), {}, ''],
  [
    'a name that was entered for an earlier name is left empty',
    () => manage('FOOD'),
    {englishName: {value: 'Cha'}, previousPrimaryName: 'ชา'},
    '',
  ],
  ['a combo sends its translated name', () => manage('FOOD'), {isComboMenu: true}, 'Tea'],
  [
    'a quick menu sends the name from its partner',
    () => manage('FOOD'),
    {isPartnerMenu: true, params: {item}},
    'Partner tea',
  ],
  ['a grocery shop sends the name in the form', () => manage('MART'), {}, 'Tea'],
  [
    'a shop with a point of sale sends the name in the form',
    () => manage('FOOD', true),
    {isPartnerMenu: true, params: {item}},
    'Tea',
  ],
])('English name: %s', (_title, prepare, change, english) => {
  prepare();
  // Both English fields start as "Tea", which therefore counts as a translation and not as typed.
  // A row with "Cha" breaks this match, so its name counts as typed.
  expect(payload({autoEnglishName: 'Tea', englishName: {value: 'Tea'}, ...change}).menu.name.english).toBe(english);
});

test("the names of a combo begin with the partner's keywords", () => {
  const partner = {keywordMenuItem: {th: 'คู่ซ่า', en: 'Combo'}} as PartnerComboConfig;
  const input = {menu: {restaurantId: 1001, name: {primary: 'ข้าว', thai: '', english: 'Rice'}}};
  const names = (english: string, config?: PartnerComboConfig) => {
    const changed = mutateComboMenu({menu: {...input.menu, name: {...input.menu.name, english}}}, config);
    return Object.values(changed.menu.name);
  };
  manage('FOOD');
  flagsOn.add('coke-combo-correct-prefix');
  // The values come in the order primary, Thai, English, as `mutateComboMenu` builds them. The
  // empty Thai name still gets the keyword and a trailing space, while an empty English name stays
  // empty in the next case.
  expect(names('Rice', partner)).toEqual(['คู่ซ่า ข้าว', 'คู่ซ่า ', 'Combo Rice']);
  expect(names('', partner)).toEqual(['คู่ซ่า ข้าว', 'คู่ซ่า ', '']);
  expect(names('Rice')).toEqual(['ข้าว', '', 'Rice']);
  manage('MART');
  // In a grocery shop the empty English name isn't left to the platform, so it gets the keyword
  // like the Thai one.
  expect(names('', partner)[2]).toBe('Combo ');
});
