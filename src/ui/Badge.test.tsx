/*
 * Renders a small flagged badge with the flag off, then on: off gives the old "normal" label with
 * line height 18, on the new small one.
 */
import {render, screen} from '@testing-library/react-native';

import {flagsOn} from '@/testing/session';

import {Badge} from './Badge';

it.each([
  [false, {fontSize: 12, lineHeight: 18}],
  [true, {fontSize: 12, lineHeight: 20}],
])('a flagged badge has the new look only if its feature flag is on (%s)', (isOn, style) => {
  if (isOn) flagsOn.add('update-badge-to-merchant-ui');
  render(<Badge look="flagged" size="small" text="Ad" />);
  expect(screen.getByText('Ad')).toHaveStyle(style);
});
