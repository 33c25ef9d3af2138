/*
 * Tests the rules of the form without rendering it: which errors and texts `findFault` returns,
 * what `formToRequest` sends, and how picked dates are adjusted. All cases start from one valid
 * form, and the clock is fixed, since the result of the date checks depends on the current day.
 */
import {changeLanguage} from '@/i18n/i18n';
import {findFault} from './findFault';
import {formToRequest, type PromotionForm, toForm, withChange, withEndDate, withStartDate} from './promotionForm';

// The expected texts below are in English.
beforeAll(() => changeLanguage('en'));

/**
 * Months count from 0, so 4 is May. The dates are in local time, as are the days in the form.
 */
const day = (date: number, hour = 0) => new Date(2026, 4, date, hour);

// It is 20:00 on 3 May. The end date of the form, 15:00 on the same day, has already passed by the
// hour, but not by the day.
beforeEach(() => void jest.useFakeTimers({now: day(3, 20)}));

/**
 * Valid as it stands, so each case below fails only because of its own change. The blanks around
 * the name check the trimming.
 */
const form: PromotionForm = {
  ...toForm(),
  name: ' Set of two ',
  discountedPrice: '45.50',
  originalPrice: '100',
  promotionPic: 'file:///dish.jpg',
  startDate: day(3),
  endDate: day(3, 15),
};

// Each row has a name, the change to the valid form, the errors that must be set, and a part of
// the alert's text.
test.each<[string, Partial<PromotionForm>, string[], string?]>([
  ['a valid form', {}, []],
  ['a normal price at the limit', {originalPrice: '2000'}, []],
  ['a missing name and end date', {name: '', endDate: undefined}, ['fieldName', 'fieldEndDate'], 'Incomplete field'],
  ['a missing photo', {promotionPic: ''}, ['fieldPic'], 'Incomplete field'],
  ['a limit without a number', {limit: true}, ['fieldAmount'], 'Incomplete field'],
  ['a name of spaces', {name: '  '}, ['emojiName']],
  ['a name with an emoji', {name: 'Set 🍜'}, ['emojiName']],
  ['an incomplete price', {discountedPrice: '12.'}, ['validDiscountedPrice'], 'Invalid price'],
  ['a discounted price of 0', {discountedPrice: '0.00'}, ['validDiscountedPrice'], 'Invalid price'],
  ['a normal price of 0', {originalPrice: '0'}, ['validOriginalPrice'], 'Invalid price'],
  ['a normal price above the limit', {originalPrice: '2000.5'}, ['isExceedDeliveryCartSize'], 'no more than ฿2,000'],
  ['equal prices', {originalPrice: '45.5'}, ['greaterPrice'], 'greater price than discount price'],
  ['a limit of 0', {limit: true, amount: '0'}, ['validAmount'], 'Invalid limit promotion amount'],
  ['a limit below the number of uses', {limit: true, amount: '4', used: 5}, ['validAmount'], 'more than 5 quota'],
  [
    'a customer limit with decimals',
    {limitPerPerson: true, amountPerPerson: '1.5'},
    ['validAmountPerPerson'],
    'per customer',
  ],
  ['an end date before the start date', {startDate: day(4)}, ['validEndDate'], 'Invalid Promotion Duration'],
  ['an end date in the past', {startDate: day(1), endDate: day(2, 23)}, ['validEndDate'], 'promotion is expired'],
])('findFault checks %s', (_, change, errors, text = '') => {
  const fault = findFault({...form, ...change}, true, 2000);
  // Missing fields are reported next to others that are false, so only the errors that are true
  // are kept.
  const marked = Object.entries(fault?.errors ?? {}).flatMap(([error, isSet]) => (isSet ? [error] : []));
  expect(marked).toEqual(errors);
  // Rows without a text pass here, as every string contains the empty one.
  expect(`${fault?.title} ${fault?.message}`).toContain(text);
});

it('sends whole days in seconds, and 0 for a limit that is off', () => {
  const limited = withChange(withChange(form, 'limit', true), 'amount', '30');
  // The end is the last second of 3 May, which is midnight of 4 May minus 1.
  expect(formToRequest(limited)).toMatchObject({
    title: 'Set of two',
    quota: 30,
    limitPerUser: 0,
    discountedPrice: 45.5,
    startDate: day(3).getTime() / 1000,
    endDate: day(4).getTime() / 1000 - 1,
  });
  // Switching the limit off must also remove the 30.
  expect(withChange(limited, 'limit', false)).toMatchObject({limit: false, amount: ''});
});

it('accepts the same day as start and end, at whatever time staff pick them', () => {
  // The end is picked first, at 9:00, and the start then at 17:00. The start is set back to
  // midnight, so it does not come after the end.
  const picked = withStartDate(withEndDate({...form, startDate: undefined}, day(3, 9)), day(3, 17));
  expect(findFault(picked, true, 2000)).toBeUndefined();
  // An end before the start is moved to the start: 1 May becomes 3 May.
  expect(withEndDate(picked, day(1)).endDate).toEqual(day(3));
});
