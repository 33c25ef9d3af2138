/*
 * Renders icons, the `AppIcon` wrapper and the logo with React Native Testing Library, then reads
 * the resulting tree. Most tests look at the props of the `Svg` and `Path` elements, found by
 * component type because the drawings carry no text or role. The press tests count calls of a mock
 * instead.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {Path, Svg} from 'react-native-svg';

import {AppIcon} from '../AppIcon';
import {Icon} from '../Icon';
import {RoamlyLogo} from '../RoamlyLogo';
import {Green} from '../tokens';
import {drawings} from './drawings';

/**
 * One `[fill, stroke]` pair for each path on the current screen, read anew on each call. The query
 * throws when there is no path at all.
 */
const paints = () => screen.UNSAFE_getAllByType(Path).map(({props: {fill, stroke}}) => [fill, stroke]);

test('every icon draws in the given size and colour', () => {
  for (const name of Object.keys(drawings)) {
    const {unmount} = render(<Icon name={name} width={14} height={15} color="red" />);
    expect(screen.UNSAFE_getByType(Svg).props).toMatchObject({width: 14, height: 15, color: 'red'});
    expect(paints().length).toBeGreaterThan(0);
    unmount();
  }
});

// "close" differs from the real name "Close" only in case. "constructor" and "__proto__" can be
// read from any plain object through its prototype, so a lookup with plain brackets would return
// something for them.
test.each(['', 'NoSuchIcon', 'close', 'constructor', '__proto__'])(
  'an unknown icon name such as "%s" draws nothing',
  name => {
    render(<Icon name={name} />);
    expect(screen.toJSON()).toBeNull();
  },
);

test('only the disc of a notice icon follows the colour', () => {
  render(<Icon name="AlertAnnounce" color="red" />);
  // Counts paths, not colours: a path with `currentColor` as both fill and stroke is still one
  // pair.
  expect(paints().filter(paint => paint.includes('currentColor'))).toHaveLength(1);
});

test('an icon can take presses itself', () => {
  const press = jest.fn();
  render(<Icon name="Close" onPress={press} testID="close" />);
  fireEvent.press(screen.getByTestId('close'));
  expect(press).toHaveBeenCalledTimes(1);
});

test('AppIcon is a button only with onPress, and draws nothing without an icon', () => {
  const press = jest.fn();
  const icon = <Icon name="Bin" />;
  render(
    <View>
      <AppIcon icon={icon} onPress={press} accessibilityLabel="Delete" />
      <AppIcon icon={icon} onPress={press} accessibilityLabel="Not now" disabled />
      <AppIcon icon={icon} testID="plain" />
      <AppIcon onPress={press} testID="empty" />
    </View>,
  );
  fireEvent.press(screen.getByRole('button', {name: 'Delete'}));
  fireEvent.press(screen.getByRole('button', {name: 'Not now'}));
  fireEvent.press(screen.getByTestId('plain'));
  // Three presses, one call: the second button is disabled, and the plain icon has no handler.
  expect(press).toHaveBeenCalledTimes(1);
  // The disabled button keeps its role, so it counts here too.
  expect(screen.getAllByRole('button')).toHaveLength(2);
  expect(screen.queryByTestId('empty')).toBeNull();
});

test('the Roamly logo is 24 wide and green by default', () => {
  render(<RoamlyLogo />);
  expect(screen.UNSAFE_getByType(Svg).props).toMatchObject({width: 24, height: 24});
  // The rendered tree holds colours as ARGB integers. Opaque alpha goes before the hex digits:
  // "#00FF00" becomes FF00FF00, which is 4278255360.
  expect(JSON.stringify(screen.toJSON())).toContain(String(Number.parseInt(`FF${Green[400].slice(1)}`, 16)));
});
