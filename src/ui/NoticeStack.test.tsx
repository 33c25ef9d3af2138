/*
 * Checks that the notices follow the height of the button bar on the front page. No real layout
 * happens in the tests, so `grow` sends the layout event by hand and `bottom` reads the resulting
 * offset.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {goBack, navigate} from '@/base/navigate';
import {renderNavigation} from '@/testing/navigation';

import {AppText} from './AppText';
import {FootBar} from './ButtonBar';
import {NoticeStack} from './NoticeStack';

const hidden = {includeHiddenElements: true};
const bottom = () => StyleSheet.flatten(screen.getByTestId('overScreens', hidden).props.style).bottom;

const page = (name: string) => () => (
  <FootBar>
    <AppText>{name}</AppText>
  </FootBar>
);

/**
 * `fireEvent` looks for a handler from the text upwards, so the height reaches the bar around it.
 */
const grow = (name: string, height: number) =>
  fireEvent(screen.getByText(name, hidden), 'layout', {nativeEvent: {layout: {height}}});

test('notices stay above the foot of the front screen, and never lower than usual', () => {
  const Order = () => (
    <>
      {page('Accept')()}
      <NoticeStack>
        <AppText>New order</AppText>
      </NoticeStack>
    </>
  );
  renderNavigation({order: Order, orderCancel: page('Cancel')});
  const usual = bottom();
  grow('Accept', 60);
  expect(bottom()).toBe(usual);
  grow('Accept', 180);
  expect(bottom()).toBeGreaterThan(180);

  act(() => navigate('orderCancel', {restaurant: undefined}));
  grow('Cancel', 60);
  expect(bottom()).toBe(usual);
  // No new layout event follows here, so the height of 180 must have been remembered.
  act(() => goBack());
  expect(bottom()).toBeGreaterThan(180);
});
