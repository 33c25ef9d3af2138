/*
 * Checks the wording of the countdown in three languages, and that it rounds down.
 */
import {render, screen} from '@testing-library/react-native';

import {changeLanguage} from '@/i18n/i18n';

import {Countdown} from './Countdown';

test.each([
  ['en', 'Accept within 10 minutes'],
  ['th', 'รับภายใน 10 นาที'],
  ['zh', '10 分钟内接单'],
] as const)('the whole text is in the chosen language: %s', async (language, text) => {
  await changeLanguage(language);
  render(<Countdown to={Date.now() + 10 * 60_000} locale="order.accept_by_short" />);
  // Swaps the space after the number, the first with no digit behind it, for the no-break space
  // that the component inserts.
  expect(screen.getByText(text.replace(/ (?=\D*$)/, '\u00A0'))).toBeTruthy();
});

// 46 seconds are 0 whole minutes, hence "a few seconds".
test.each([
  [271, '4 minutes'],
  [91, 'a minute'],
  [46, 'a few seconds'],
])('the time is rounded down: with %i seconds left, the text says %s', async (seconds, time) => {
  await changeLanguage('en');
  render(<Countdown to={Date.now() + seconds * 1000} locale="order.accept_by_short" />);
  expect(screen.getByText(`Accept within ${time.replaceAll(' ', '\u00A0')}`)).toBeTruthy();
});
