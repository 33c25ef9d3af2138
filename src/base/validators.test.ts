/*
 * Checks the input rules and the phone number formats with tables: each row gives texts and the
 * verdict or output they must get.
 */
import {formatPhoneNumberDisplay} from './phone';
import {formatPhoneCountryCode, isPhoneNumberValid} from './phoneNumber';
import {checkPriceBaht, checkPriceNonDecimalBaht, isEmailValid, moreThanZero} from './validators';

/**
 * Builds addresses at the limits: 64 characters before the @ pass and 65 fail, and a domain label
 * may have 63.
 */
const long = (length: number) => 'a'.repeat(length);

// '123456789' passes as a price because the pattern allows seven digits, an optional point and two
// more digits. '12345678.' fails, since eight digits stand before the point.
it.each<[string, (text: string) => boolean, string[], string[]]>([
  [
    'e-mail address',
    isEmailValid,
    ['shop@example.com', `${long(64)}@example.com`, `a@${long(63)}.com`],
    ['', 'shop', 'a@b@example.com', `${long(65)}@example.com`, `a@${long(64)}.com`],
  ],
  ['phone number', isPhoneNumberValid, ['0812345678', '+66812345678', '02-123-4567'], ['', 'phone', '081234', '+999']],
  ['amount above 0', moreThanZero, ['1', '007'], ['', '0', '1.5', '-1', ' 1']],
  [
    'price',
    checkPriceBaht,
    ['', '.', '1234567.89', '5.', '123456789'],
    ['1234567890', '12345678.', '1.234', '1,234', ' 1', '-1', '1\n'],
  ],
  ['price that may be negative', text => checkPriceBaht(text, {negative: true}), ['-1.5', '1'], ['--1']],
  ['whole price', checkPriceNonDecimalBaht, ['', '1234567'], ['1.', '12345678']],
])('the check for a valid %s accepts and rejects the right texts', (_, check, valid, invalid) => {
  expect(valid.filter(text => !check(text))).toEqual([]);
  // `filter` also passes the index, which `checkPriceBaht` takes for its options. A number has no
  // `negative`, so the default false applies.
  expect(invalid.filter(check)).toEqual([]);
});

it.each([
  ['0812345678', '081-234-5678'],
  ['021234567', '02-123-4567'],
  ['12345678', '12345678'],
  [undefined, ''],
])('formatPhoneNumberDisplay writes the phone number %s as %s', (phoneNumber, shown) => {
  expect(formatPhoneNumberDisplay(phoneNumber)).toBe(shown);
});

it.each([
  ['+66812345678', '0812345678'],
  ['+66 81 234 5678', '0 81 234 5678'],
  ['0812345678', '0812345678'],
  ['+', '+'],
])('formatPhoneCountryCode writes the international number %s as %s', (phoneNumber, national) => {
  expect(formatPhoneCountryCode(phoneNumber)).toBe(national);
});
