/*
 * Tests the text field, the price field and the drop-down through what a user sees and what their
 * owner is told. The tests render a component, fire focus, typing and presses at it, and read
 * styles, props and texts back. Small owner components keep the state where a test needs the
 * reported value to return as a prop. The label helpers search the screen anew on each call, so
 * they show the state after the latest event.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {type ComponentProps, useState} from 'react';
import {StyleSheet, type TextInput} from 'react-native';
import type {ReactTestInstance} from 'react-test-renderer';

import {formatNumber} from '@/i18n/numbers';

import {DropDown} from './DropDown';
import {FormTextField} from './FormTextField';
import {PriceField} from './PriceField';
import {Gray, Red} from './tokens';

/**
 * Merges nested style arrays into one object, so that the tests don't depend on how a component
 * combines its styles.
 */
const styleOf = (element: ReactTestInstance) => StyleSheet.flatten(element.props.style);
/**
 * Hidden elements are included, since the label may be hidden from screen readers and the query
 * would then not find it.
 */
const label = () => styleOf(screen.getByTestId('name_label', {includeHiddenElements: true}));
const labelColor = () => styleOf(screen.getByText('Name', {includeHiddenElements: true})).color;

test('the label lies inside an empty field, and on the border of a focused or filled one', () => {
  const {rerender} = render(<FormTextField $label="Name" testID="name" />);
  const input = screen.getByTestId('name');
  // A `zIndex` of 0 means that the label lies inside the field, and 1 that it lies on the border.
  expect([label().zIndex, labelColor()]).toEqual([0, Gray[300]]);

  fireEvent(input, 'focus');
  expect(label().zIndex).toBe(1);
  fireEvent(input, 'blur');
  expect(label().zIndex).toBe(0);

  // The text alone keeps the label on the border here, as the field has lost its focus. The error
  // only changes the colour.
  rerender(<FormTextField $label="Name" testID="name" value="Som" $errorMessage="Taken" />);
  expect([label().zIndex, labelColor()]).toEqual([1, Red[600]]);
});

test('with `$hideLabelUnlessFocused`, the label is a placeholder until the field is focused', () => {
  render(<FormTextField $label="Name" $hideLabelUnlessFocused testID="name" value="Som" />);
  // The field has a text, yet the label is invisible: without the prop it would lie on the border.
  expect([label().opacity, screen.getByTestId('name').props.placeholder]).toEqual([0, 'Name']);
  fireEvent(screen.getByTestId('name'), 'focus');
  // On focus the label takes over, and the placeholder becomes a single space, so the name doesn't
  // appear twice.
  expect([label().opacity, screen.getByTestId('name').props.placeholder]).toEqual([undefined, ' ']);
});

test('an error message replaces the hint, and a counter shows only with $maxLength', () => {
  const {rerender} = render(<FormTextField $hintMessage="Hint" $maxLength={100} testID="name" value="abc" />);
  expect(screen.getByTestId('name_hintMessage')).toHaveTextContent('Hint');
  expect(screen.getByTestId('name_maxLength')).toHaveTextContent('3/100');

  // The hint is still passed, so its absence below is due to the error. The counter goes because
  // `$maxLength` is no longer passed.
  rerender(<FormTextField $hintMessage="Hint" $errorMessage="Wrong" testID="name" value="abc" />);
  expect(screen.getByTestId('name_errorMessage')).toHaveTextContent('Wrong');
  expect(screen.queryByText('Hint')).toBeNull();
  expect(screen.queryByTestId('name_maxLength')).toBeNull();
});

test('a focused field with text has a clear button, which leaves the change to the owner', () => {
  const clear = jest.fn();
  render(<FormTextField $clearable $onClearText={clear} testID="name" value="Som" />);
  expect(screen.queryByTestId('name_clear')).toBeNull();
  fireEvent(screen.getByTestId('name'), 'focus');
  fireEvent.press(screen.getByTestId('name_clear'));
  expect(clear).toHaveBeenCalledTimes(1);
  // The mock changes nothing, so the text has to stay. A field that cleared itself would fail
  // here.
  expect(screen.getByTestId('name')).toHaveProp('value', 'Som');
});

test('the owner’s onFocus and onBlur are called, and the label still follows the focus', () => {
  const reported: string[] = [];
  render(
    <FormTextField
      $label="Name"
      onBlur={() => reported.push('left')}
      onFocus={() => reported.push('came')}
      testID="name"
    />,
  );
  fireEvent(screen.getByTestId('name'), 'focus');
  expect(label().zIndex).toBe(1);
  fireEvent(screen.getByTestId('name'), 'blur');
  expect([label().zIndex, reported]).toEqual([0, ['came', 'left']]);
});

/**
 * Types one text after the other into a `PriceField`. Returns the text shown then, the values last reported to the
 * owner, and the text shown after the field has lost the focus.
 */
function type(texts: string[], props: Partial<ComponentProps<typeof PriceField>> = {}) {
  // Texts and prices share one list, which thus also records the order of the calls: the text has
  // to be reported before the price.
  const reported: unknown[] = [];
  function Form() {
    // The owner stores the reported text and passes it back as `value`, so the field is tested
    // with the round trip that a form gives it.
    const [value, setValue] = useState('');
    const change = (text: string) => {
      setValue(text);
      reported.push(text);
    };
    return (
      <PriceField
        {...props}
        onChangePrice={price => reported.push(price)}
        onChangeText={change}
        value={value}
        testID="price"
      />
    );
  }
  render(<Form />);
  const field = screen.getByTestId('price');
  fireEvent(field, 'focus');
  // Each text is the whole content of the field after an edit, not a key that is added to it.
  for (const text of texts) fireEvent.changeText(field, text);
  // Has to be read before the blur, which may replace the typed text by the formatted one.
  const shown = field.props.value;
  fireEvent(field, 'blur');
  return {shown, reported: reported.slice(-2), after: field.props.value};
}

/**
 * Leaves an empty text empty, so that an emptied field shows no currency sign. '1250' becomes
 * '฿1,250'.
 */
const withBaht = (text: string) => text && `฿${formatNumber(text, '0,0')}`;

// Each row has a name, the texts typed in turn, the props and the expected result. In the row with
// the decimal comma, '7,5' stays on screen while '7.5' and 7.5 are reported, and the blur then
// shows '7.5'. Whether a comma is a decimal sign depends on what follows: '1,50' goes on to
// '1,500', which ends as 1500.
test.each<[string, string[], Parameters<typeof type>[1], ReturnType<typeof type>]>([
  [
    'a price',
    ['1', '12', '12.', '12.5', '12.5x', '12.555'],
    {},
    {shown: '12.5', reported: ['12.5', 12.5], after: '12.5'},
  ],
  ['a price in Thai digits', ['๑๒.๕๐'], {}, {shown: '12.50', reported: ['12.50', 12.5], after: '12.50'}],
  ['a lone point', ['.'], {}, {shown: '.', reported: ['.', 0], after: '.'}],
  ['a pasted price', ['฿1,250.50'], {}, {shown: '1250.50', reported: ['1250.50', 1250.5], after: '1250.50'}],
  ['a decimal comma', ['7', '7,', '7,5'], {}, {shown: '7,5', reported: ['7.5', 7.5], after: '7.5'}],
  ['a comma for thousands', ['1,', '1,50', '1,500'], {}, {shown: '1500', reported: ['1500', 1500], after: '1500'}],
  ['a comma in a whole number', ['1,5'], {isWhole: true}, {shown: '15', reported: ['15', 15], after: '15'}],
  [
    'a comma in a percentage',
    ['7', '7,', '75'],
    {isWhole: true, highest: 100},
    {shown: '7', reported: ['7', 7], after: '7'},
  ],
  ['a point in a whole number', ['9', '9.', '95'], {isWhole: true}, {shown: '9', reported: ['9', 9], after: '9'}],
  [
    'a whole number that is deleted and typed again',
    ['9', '9.', '', '9', '95'],
    {isWhole: true},
    {shown: '95', reported: ['95', 95], after: '95'},
  ],
  [
    'a pasted amount',
    ['1,250.50'],
    {isWhole: true, format: withBaht},
    {shown: '1250', reported: ['1250', 1250], after: '฿1,250'},
  ],
  [
    'too many digits',
    ['1234567', '12345678'],
    {isWhole: true},
    {shown: '1234567', reported: ['1234567', 1234567], after: '1234567'},
  ],
  [
    'a percentage above 100',
    ['12', '125'],
    {isWhole: true, highest: 100},
    {shown: '100', reported: ['100', 100], after: '100'},
  ],
  ['an emptied field', ['1', ''], {format: withBaht}, {shown: '', reported: ['', 0], after: ''}],
])('PriceField: %s shows as typed until the field loses the focus', (_name, texts, props, expected) => {
  expect(type(texts, props)).toEqual(expected);
});

test('an emptied PriceField reports the price from before it was focused, but 0 counts as a price', () => {
  function Form() {
    // This owner keeps a number, not the text, so an empty field can't be told from 0 by the
    // stored value.
    const [price, setPrice] = useState(120);
    return <PriceField onChangePrice={setPrice} value={price} testID="price" />;
  }
  render(<Form />);
  const field = screen.getByTestId('price');
  const write = (texts: string[]) => {
    fireEvent(field, 'focus');
    for (const text of texts) fireEvent.changeText(field, text);
    fireEvent(field, 'blur');
    return field.props.value;
  };
  // The second round starts from the 120 that the first one restored. It ends with '0', which a
  // mere check for a falsy price would turn back into '120'.
  expect([write(['12', '1', '']), write(['', '0'])]).toEqual(['120', '0']);
});

test('props without $ override those that the field gives its text input, and the ref is the input', () => {
  const ref = {current: null as TextInput | null};
  // Both ways to set a limit are given with different numbers, so the 8 shows which one reaches
  // the input.
  render(<FormTextField ref={ref} $label="Price" $maxLength={10} placeholder="100" maxLength={8} testID="price" />);
  expect(screen.getByTestId('price').props).toMatchObject({placeholder: '100', maxLength: 8});
  // The ref has a `focus` method, as an owner needs to move the focus to the field.
  expect(ref.current?.focus).toBeDefined();
});

test('a read-only field shows its text from the start', () => {
  render(<FormTextField editable={false} testID="name" value="A long name" />);
  // A selection of 0 to 0 puts the cursor before the first letter, so a text too long for the
  // field shows its beginning.
  expect(screen.getByTestId('name').props).toMatchObject({editable: false, selection: {start: 0, end: 0}});
});

function Role({disabled = false}) {
  const [role, setRole] = useState('Owner');
  // Each callback stores its own label, so the choice comes back to the drop-down as `value`.
  const data = ['Owner', 'Cashier'].map(label => ({label, callback: () => setRole(label)}));
  return <DropDown data={data} value={role} disabled={disabled} testID="role" />;
}

test('choosing an item runs its callback and closes the sheet', () => {
  render(<Role />);
  // Without this check, the last line could pass for a sheet that never opened.
  expect(screen.queryByTestId('dropDown_sheet')).toBeNull();
  fireEvent.press(screen.getByTestId('role'));
  expect(screen.getByRole('radio', {name: 'Owner'})).toBeChecked();
  fireEvent.press(screen.getByRole('radio', {name: 'Cashier'}));
  expect(screen.getByTestId('role_text')).toHaveTextContent('Cashier');
  expect(screen.queryByTestId('dropDown_sheet')).toBeNull();
});

test('a disabled drop-down stays closed', () => {
  render(<Role disabled />);
  fireEvent.press(screen.getByTestId('role'));
  expect(screen.queryByTestId('dropDown_sheet')).toBeNull();
});
