import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {StyleSheet, type TextInput} from 'react-native';

import {DropDown} from './DropDown';
import {FormTextField} from './FormTextField';
import {Gray, Red} from './tokens';

const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text, {includeHiddenElements: true}).props.style);

test('the label rests behind the empty box and lies on the border of a focused or filled one', () => {
  const {rerender} = render(<FormTextField $label="Name" testID="name" />);
  const input = screen.getByTestId('name');
  expect(styleOf('Name')).toMatchObject({zIndex: 0, color: Gray[300]});
  expect(styleOf('Name').backgroundColor).toBeUndefined();

  fireEvent(input, 'focus');
  expect(styleOf('Name')).toMatchObject({zIndex: 1, backgroundColor: Gray.white});
  fireEvent(input, 'blur');
  expect(styleOf('Name').zIndex).toBe(0);

  rerender(<FormTextField $label="Name" testID="name" value="Som" $errorMessage="Taken" />);
  expect(styleOf('Name')).toMatchObject({zIndex: 1, color: Red[600]});
});

test('an error takes the place of the hint, beside the counter', () => {
  const {rerender} = render(<FormTextField $hintMessage="Hint" $maxLength={100} testID="name" value="abc" />);
  expect(screen.getByTestId('name_hintMessage')).toHaveTextContent('Hint');
  expect(screen.getByTestId('name_maxLength')).toHaveTextContent('3/100');

  rerender(<FormTextField $hintMessage="Hint" $errorMessage="Wrong" testID="name" value="abc" />);
  expect(screen.getByTestId('name_errorMessage')).toHaveTextContent('Wrong');
  expect(screen.queryByText('Hint')).toBeNull();
  expect(screen.queryByTestId('name_maxLength')).toBeNull();
});

test('a focused field with text offers to empty itself, which its owner does', () => {
  const clear = jest.fn();
  render(<FormTextField $clearable $onClearText={clear} testID="name" value="Som" />);
  expect(screen.queryByTestId('name_clear')).toBeNull();
  fireEvent(screen.getByTestId('name'), 'focus');
  fireEvent.press(screen.getByTestId('name_clear'));
  expect(clear).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('name')).toHaveProp('value', 'Som');
});

test('what the caller gives the input itself wins, and the reference is the input', () => {
  const ref = {current: null as TextInput | null};
  render(<FormTextField ref={ref} $label="Price" $maxLength={10} placeholder="100" maxLength={8} testID="price" />);
  expect(screen.getByTestId('price').props).toMatchObject({placeholder: '100', maxLength: 8});
  expect(ref.current?.focus).toBeDefined();
});

test('a read-only text shows from its beginning', () => {
  render(<FormTextField editable={false} testID="name" value="A long name" />);
  expect(screen.getByTestId('name').props).toMatchObject({editable: false, selection: {start: 0, end: 0}});
});

function Role({disabled = false}) {
  const [role, setRole] = useState('Owner');
  const data = ['Owner', 'Cashier'].map(label => ({label, callback: () => setRole(label)}));
  return <DropDown data={data} value={role} disabled={disabled} testID="role" />;
}

test('a choice from the sheet runs its own action and closes the sheet', () => {
  render(<Role />);
  expect(screen.queryByTestId('dropDown_scrollview')).toBeNull();
  fireEvent.press(screen.getByTestId('role'));
  expect(screen.getByRole('radio', {name: 'Owner'})).toBeChecked();
  fireEvent.press(screen.getByRole('radio', {name: 'Cashier'}));
  expect(screen.getByTestId('role_text')).toHaveTextContent('Cashier');
  expect(screen.queryByTestId('dropDown_scrollview')).toBeNull();
});

test('a disabled drop-down stays closed', () => {
  render(<Role disabled />);
  fireEvent.press(screen.getByTestId('role'));
  expect(screen.queryByTestId('dropDown_scrollview')).toBeNull();
});
