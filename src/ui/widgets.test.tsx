import {NavigationContext} from '@react-navigation/native';
import {act, fireEvent, render, renderHook, screen} from '@testing-library/react-native';
import {useEffect, useState} from 'react';
import {ScrollView as PlainScrollView, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {tap} from '@/testing/tap';

import {AppButton} from './AppButton';
import {AppModal} from './AppModal';
import {AppText} from './AppText';
import {Box} from './Box';
import {CheckBox} from './CheckBox';
import {CustomSwitch} from './CustomSwitch';
import {FlatList} from './FlatList';
import {preventTapThrough} from './guardUncovered';
import {LongList} from './LongList';
import {NoRows} from './NoRows';
import {ScrollView} from './ScrollView';
import {SectionList} from './SectionList';
import {TextMultipleStyle} from './TextMultipleStyle';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Orange, Red} from './tokens';
import {useLateAppearance} from './useLateAppearance';
import {PressGuard} from './useMispressGuard';
import {createZigzagPath} from './ZigzagLines';

const styleOf = (testID: string) => StyleSheet.flatten(screen.getByTestId(testID).props.style);

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

describe('TouchableOpacity', () => {
  let now = 1000;
  // Only the app's first buttons take presses at once.
  beforeAll(() => void render(<TouchableOpacity />));
  beforeEach(() => {
    jest.spyOn(performance, 'now').mockImplementation(() => now);
  });
  afterEach(() => {
    jest.restoreAllMocks();
  });

  it('counts a double tap as one press, even if the handler changes in between', () => {
    const [first, second] = [jest.fn(), jest.fn()];
    render(<TouchableOpacity testID="row" onPress={first} />);
    const pressAfter = (milliseconds: number) => {
      now += milliseconds;
      fireEvent.press(screen.getByTestId('row'));
    };
    pressAfter(0);
    screen.rerender(<TouchableOpacity testID="row" onPress={second} />);
    pressAfter(30);
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 0]);
    // The 50 ms run from the press that counted, not from the dropped one.
    pressAfter(20);
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([1, 1]);
  });

  it('ignores presses just after it has appeared, moved or changed its meaning', () => {
    const press = jest.fn();
    const navigation = {isFocused: jest.fn(() => true)};
    const draw = (text: string, position: number) => (
      <NavigationContext value={navigation as never}>
        <PressGuard value={position}>
          <AppButton testID="button" text={text} onPress={press} />
        </PressGuard>
      </NavigationContext>
    );
    const pressAfter = (milliseconds: number) => {
      now += milliseconds;
      tap(screen.getByTestId('button'));
      return press.mock.calls.length;
    };
    render(draw('Accept', 1));
    expect([pressAfter(200), pressAfter(400)]).toEqual([0, 1]);
    screen.rerender(draw('Ready', 1));
    expect([pressAfter(200), pressAfter(400)]).toEqual([1, 2]);
    screen.rerender(draw('Ready', 0));
    expect([pressAfter(200), pressAfter(400)]).toEqual([2, 3]);
    screen.rerender(draw('Ready (1/3)', 0));
    now += 400;
    screen.rerender(draw('Ready (2/3)', 0));
    expect(pressAfter(0)).toBe(4);
    // A press by keyboard has no coordinates, and always counts.
    screen.rerender(draw('Ready', 1));
    now += 200;
    tap(screen.getByTestId('button'), []);
    expect(press).toHaveBeenCalledTimes(5);
    // A change behind another screen needs no wait.
    now += 400;
    navigation.isFocused.mockReturnValueOnce(false);
    screen.rerender(draw('Ready', 0));
    expect(pressAfter(0)).toBe(6);
  });

  it('ignores the second tap of a double tap that has closed a notice above', () => {
    const press = jest.fn();
    render(
      <>
        <AppButton testID="button" onPress={press} />
        <AppButton testID="notice" onPress={preventTapThrough()} />
      </>,
    );
    now += 400;
    tap(screen.getByTestId('notice'));
    for (const wait of [200, 600]) {
      now += wait;
      tap(screen.getByTestId('button'));
    }
    expect(press).toHaveBeenCalledTimes(1);
  });

  it.each<[string, [number, number] | undefined, string | undefined, [number, number], number[], number?]>([
    ['for 700 ms in the place of the press that closed the dialog', [180, 500], 'ok', [190, 490], [0, 0, 1]],
    ['for 350 ms everywhere if the dialog closes long after the press', [180, 500], 'ok', [180, 450], [0, 1, 2], 800],
    ['not in other places', [180, 500], 'ok', [180, 450], [1, 2, 3]],
    ['for 350 ms if the same button lies in the same place', [180, 500], 'button', [180, 500], [0, 1, 2]],
    ['for 700 ms in the same place if the buttons have no testID', [180, 500], undefined, [180, 500], [0, 0, 1]],
    ['for 350 ms everywhere if the dialog closes by itself', undefined, '', [180, 450], [0, 1, 2]],
  ])('ignores early presses after a dialog above has closed: %s', (_, away, testID, place, expected, wait = 0) => {
    const [press, close] = [jest.fn(), jest.fn()];
    const draw = (isVisible: boolean) => (
      <>
        <AppButton testID={testID && 'button'} text="OK" onPress={press} />
        <AppModal isVisible={isVisible}>
          {isVisible && <AppButton testID={testID} text="OK" onPress={close} />}
        </AppModal>
      </>
    );
    const tapOK = (index: number, at?: [number, number]) => tap(screen.getAllByText('OK').at(index) ?? screen.root, at);
    render(draw(false));
    tapOK(0, away);
    press.mockClear();
    screen.rerender(draw(true));
    now += 400;
    if (away) tapOK(-1, away);
    expect(close).toHaveBeenCalledTimes(away ? 1 : 0);
    now += wait;
    screen.rerender(draw(false));
    const presses = [200, 200, 400].map(milliseconds => {
      now += milliseconds;
      tapOK(0, place);
      return press.mock.calls.length;
    });
    expect(presses).toEqual(expected);
  });

  it.each([
    ['a bar appears above the page', {top: 44}, false],
    ['the page gets shorter at its end', {scrollTop: 300, scrollHeight: 900}, false],
    ['the page gets shorter below what is in sight', {scrollTop: 200, scrollHeight: 900}, true],
    ['the page gets so short that all of it is in sight', {scrollHeight: 600}, true],
    ['the page gets longer', {scrollTop: 400, scrollHeight: 1100}, true],
    ['the page gets shorter by only one line', {scrollTop: 380, scrollHeight: 980}, true],
    ['the keyboard covers a part of the page', {clientHeight: 300}, true],
    ['the page goes behind another one', {top: 0, clientHeight: 0, scrollHeight: 0}, true],
  ])(
    'ignores presses after a change only if the change has moved all buttons of the page: %s',
    (_, change, isPressed) => {
      const view = {top: 100, scrollTop: 0, clientHeight: 600, scrollHeight: 1000};
      const native = {...view, getBoundingClientRect: () => ({top: native.top})};
      jest.spyOn(PlainScrollView.prototype, 'getNativeScrollRef').mockReturnValue(native as never);
      const press = jest.fn();
      render(
        <ScrollView testID="page">
          <AppButton testID="button" onPress={press} />
        </ScrollView>,
      );
      const settle = () => {
        fireEvent(screen.getByTestId('page'), 'layout', {});
        fireEvent(screen.getByTestId('page'), 'contentSizeChange', 360, native.scrollHeight);
      };
      settle();
      now += 400;
      Object.assign(native, change);
      settle();
      now += 200;
      tap(screen.getByTestId('button'));
      expect(press).toHaveBeenCalledTimes(Number(isPressed));
    },
  );

  it.each([
    ['FlatList', FlatList],
    ['LongList', LongList as unknown as typeof FlatList],
  ])('ignores presses just after its row of a %s has moved up', async (_, List) => {
    const press = jest.fn();
    const draw = (data: string[]) => (
      <List
        data={data}
        keyExtractor={order => order}
        renderItem={({item}) => <AppButton testID={item} onPress={press} />}
      />
    );
    render(draw(['A', 'B']));
    await screen.findByTestId('B');
    now += 400;
    screen.rerender(draw(['B']));
    for (const wait of [200, 200]) {
      now += wait;
      tap(screen.getByTestId('B'));
    }
    expect(press).toHaveBeenCalledTimes(1);
  });
});

const Sections = (({data, ...props}: {data: object[]}) => (
  <SectionList {...props} sections={[{data}]} />
)) as unknown as typeof FlatList;

it.each([
  ['FlatList', FlatList],
  ['LongList', LongList as unknown as typeof FlatList],
  ['SectionList', Sections],
])('if a row of a %s can not be drawn, the other rows still show', async (_, List) => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const dishes = [{name: 'Rice'}, {} as {name: string}, {name: 'Tea'}];
  render(<List data={dishes} renderItem={({item}) => <AppText>{item.name.toUpperCase()}</AppText>} />);
  await screen.findByText('RICE');
  const texts = screen.getAllByText(/./).map(({props}) => props.children);
  expect(texts).toEqual(['RICE', t('common.errorFallback.title'), 'TEA']);
});

it('AppText draws nothing without content, and its lines have room for Thai marks', () => {
  render(
    <>
      <AppText testID="empty">{''}</AppText>
      <AppText testID="zero">{0}</AppText>
      <AppText testID="app" style={[{fontSize: 20}, {color: Red[600]}]}>
        ปู่
      </AppText>
    </>,
  );
  expect([screen.queryByTestId('empty'), screen.queryByTestId('zero')]).toEqual([null, null]);
  expect(styleOf('app')).toMatchObject({fontSize: 20, lineHeight: 33, color: Red[600]});
});

it('Box takes sizes by token name, and its style overrides them', () => {
  render(<Box testID="box" px="S16" mt="S8" borderRadius="R8" gap="S4" style={{gap: 1}} />);
  expect(styleOf('box')).toMatchObject({paddingHorizontal: 16, marginTop: 8, borderRadius: 8, gap: 1});
});

it('AppButton draws its modes and sizes', () => {
  const onPress = jest.fn();
  render(
    <Box>
      <AppButton testID="small" size="small" disabled onPress={onPress} />
      <AppButton testID="empty" text="" />
      <AppButton testID="icon" size="small" icon={<AppText>+</AppText>} text="Add" width={200} />
      <AppButton look="brand" mode="text" size="small" text="Kit" />
    </Box>,
  );
  fireEvent.press(screen.getByText(t('common.save')));
  expect(onPress).not.toHaveBeenCalled();
  expect(styleOf('small')).toMatchObject({minHeight: 28, backgroundColor: Orange[600], opacity: 0.5});
  expect(screen.getAllByText(/./)).toHaveLength(3);
  expect(styleOf('icon')).toMatchObject({width: 28, height: 28, padding: 5});
  expect(screen.getByText('Kit')).toHaveStyle({fontSize: 14, color: Gray[700]});
});

it('a press ticks a check box only while it is enabled', () => {
  const onActive = jest.fn();
  render(
    <Box>
      <CheckBox testID="on" active isSubtract onActive={onActive} text="Some" />
      <CheckBox testID="off" disable onActive={onActive} text="None" />
    </Box>,
  );
  fireEvent.press(screen.getByText('None'));
  expect(onActive).not.toHaveBeenCalled();
  expect(screen.getByTestId('off')).toBeDisabled();
  // The disabled box still takes the press: otherwise the row around it would be pressed.
  expect(screen.getByTestId('off').props.onStartShouldSetResponder()).toBe(true);
  fireEvent.press(screen.getByText('Some'));
  expect(onActive).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('on')).toBePartiallyChecked();
  expect([screen.getByTestId('on_subtractActive'), screen.getByTestId('off_inactive')]).toHaveLength(2);
});

it('a busy switch ignores changes', () => {
  const onValueChange = jest.fn();
  const {rerender} = render(<CustomSwitch isBusy onValueChange={onValueChange} testID="switch" />);
  fireEvent(screen.getByTestId('switch'), 'valueChange', true);
  expect(onValueChange).not.toHaveBeenCalled();
  rerender(<CustomSwitch onValueChange={onValueChange} testID="switch" />);
  fireEvent(screen.getByTestId('switch'), 'valueChange', true);
  expect(onValueChange).toHaveBeenCalledWith(true);
});

it('TextMultipleStyle styles the text between markers', () => {
  render(
    <TextMultipleStyle baseStyle={{color: Gray[500]}} stylePositions={[undefined, {color: Red[600]}]}>
      {'Recommend: -$codeStyle-Edit the order-$codeStyle- instead.'}
    </TextMultipleStyle>,
  );
  const colorOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;
  expect(['Recommend: ', 'Edit the order', ' instead.'].map(colorOf)).toEqual([Gray[500], Red[600], Gray[500]]);
});

it.each([
  [30, 'M0 10V0 H30 V10 L22.5 0L15 10L7.5 0L0 10Z'],
  [10, 'M0 10V0 H10 V10 L5 0L0 10Z'],
])('createZigzagPath fits whole teeth into a width of %i', (width, path) => {
  expect(createZigzagPath(width)).toBe(path);
});

it('NoRows never says that a list is empty before the first request has begun', () => {
  const Nothing = jest.fn(() => null);
  function List() {
    const [isFetching, setIsFetching] = useState(false);
    useEffect(() => setIsFetching(true), []);
    return (
      <>
        <NoRows isFetching={isFetching} hasFailed={false} retry={() => {}}>
          <Nothing />
        </NoRows>
        <AppText onPress={() => setIsFetching(false)}>answer</AppText>
      </>
    );
  }
  render(<List />);
  expect(Nothing).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('answer'));
  expect(Nothing).toHaveBeenCalled();
});

it('a spinner appears late, but at once if it follows another spinner', () => {
  const pass = (time: number) => act(() => jest.advanceTimersByTime(time));
  const begin = () => {
    const {result, unmount} = renderHook(useLateAppearance);
    return {opacity: () => Number(JSON.stringify(result.current)), end: unmount};
  };
  begin().end();
  pass(1000);
  const first = begin();
  pass(1000);
  first.end();
  pass(50);
  expect([first.opacity(), begin().opacity()]).toEqual([0, 1]);
});
