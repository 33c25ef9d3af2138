/*
 * Checks that sheets and dialogs behave alike on both platforms, though Android uses system modals
 * and iOS draws them inside the app. `facts.os` selects the platform. It is shared, so each test
 * sets it before drawing, and it returns to Android afterwards.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Keyboard, Modal, TextInput} from 'react-native';

import {goBack, navigate} from '@/base/navigate';
import {facts} from '@/device/facts/index.memory';
import {blank, renderNavigation} from '@/testing/navigation';

import {AppModal} from './AppModal';
import {AppText} from './AppText';
import {ConfirmModal} from './ConfirmModal';
import {ModalBottomSheet} from './ModalBottomSheet';

const dialogs = (
  <>
    <ModalBottomSheet visible>
      <AppText>Sheet</AppText>
    </ModalBottomSheet>
    <AppModal isVisible>
      <AppText>Card</AppText>
    </AppModal>
    <ConfirmModal isVisible>
      <AppText>Question</AppText>
    </ConfirmModal>
    <ConfirmModal>
      <AppText>Hidden</AppText>
    </ConfirmModal>
  </>
);

afterEach(() => {
  facts.os = 'android';
});

it.each([
  ['android', 3],
  // iOS shows one system modal at a time and drops the next, so there the app draws its dialogs itself.
  ['ios', 0],
] as const)('several dialogs show at the same time on %s, %d of them as system modals', (os, count) => {
  facts.os = os;
  render(dialogs);
  expect(screen.getAllByText(/^(Sheet|Card|Question|Hidden)$/)).toHaveLength(3);
  // A closed dialog may still have a `Modal` in the tree, so only the visible ones count.
  const systemModals = screen.UNSAFE_queryAllByType(Modal).filter(({props}) => props.visible);
  expect(systemModals).toHaveLength(count);
});

it('an opening sheet hides the keyboard on iOS too, since the keyboard would cover the sheet', () => {
  facts.os = 'ios';
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  // Drawn closed first, to prove that opening hides the keyboard and mere drawing doesn't.
  const {rerender} = render(<ModalBottomSheet />);
  expect(dismiss).not.toHaveBeenCalled();
  rerender(<ModalBottomSheet visible />);
  expect(dismiss).toHaveBeenCalledTimes(1);
});

/**
 * The typed text lives in the page, outside the dialog, so it survives when the dialog's content
 * is removed.
 */
function Form() {
  const [name, setName] = useState('');
  return (
    <AppModal isVisible>
      <TextInput onChangeText={setName} testID="name" value={name} />
    </AppModal>
  );
}

it.each(['android', 'ios'] as const)(
  'on %s a dialog hides while another page is in front, and then shows the typed text again',
  async os => {
    facts.os = os;
    renderNavigation({form: Form, order: blank});
    fireEvent.changeText(screen.getByTestId('name'), 'Somchai');
    await act(async () => navigate('order'));
    // Hidden elements are included in the search, so null means that the field has left the tree,
    // not just that it is covered.
    expect(screen.queryByTestId('name', {includeHiddenElements: true})).toBeNull();
    await act(async () => goBack());
    expect(screen.getByTestId('name').props.value).toBe('Somchai');
  },
);
