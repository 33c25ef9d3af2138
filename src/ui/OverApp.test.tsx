import {render, screen} from '@testing-library/react-native';
import {Keyboard, Modal} from 'react-native';

import {facts} from '@/device/facts/index.memory';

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
  // It shows one at a time, and drops the next.
  ['ios', 0],
] as const)('shows dialogs over each other on %s, with %d of the system', (os, count) => {
  facts.os = os;
  render(dialogs);
  expect(screen.getAllByText(/^(Sheet|Card|Question|Hidden)$/)).toHaveLength(3);
  const ofSystem = screen.UNSAFE_queryAllByType(Modal).filter(({props}) => props.visible);
  expect(ofSystem).toHaveLength(count);
});

it('sends the keyboard away on iOS too, where a sheet would open behind it', () => {
  facts.os = 'ios';
  const dismiss = jest.spyOn(Keyboard, 'dismiss');
  const {rerender} = render(<ModalBottomSheet />);
  expect(dismiss).not.toHaveBeenCalled();
  rerender(<ModalBottomSheet visible />);
  expect(dismiss).toHaveBeenCalledTimes(1);
});
