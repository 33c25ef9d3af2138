/*
 * Runs the image sheet against an in-memory photo picker and a mocked clock. The first test goes
 * through closing, a colour, a failed pick and the camera on one sheet that stays visible, so the
 * call counts add up from step to step. The second hides the sheet and presses the button behind
 * it.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';

import {picker} from '@/device/photos/index.memory';
import {PickerClosed} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {tap} from '@/testing/tap';
import {AppButton} from '@/ui/AppButton';

import {ImagePickerModal} from './ImagePickerModal';

/**
 * The async `act` lets the picker's promise settle before the next expectation.
 */
const press = (testID: string) => act(async () => void fireEvent.press(screen.getByTestId(testID)));

test('the sheet returns a colour or a photo, and nothing if staff close the sheet or the photo library', async () => {
  const [onSelectImage, onCloseModal] = [jest.fn(), jest.fn()];
  const sheet = {visible: true, onSelectImage, onCloseModal};
  render(<ImagePickerModal {...sheet} />);
  await press('promotionImage_#FF1D00ff');
  await press('promotionImage_close');
  expect([onSelectImage, onCloseModal].map(({mock}) => mock.calls.length)).toEqual([0, 1]);
  // The colour tapped before is gone: closing has reset the selection to the default.
  await press('promotionImage_useTemplate');
  expect(onSelectImage).toHaveBeenLastCalledWith({imageUrl: '', color: '#787F83ff'});

  picker.failure = new PickerClosed();
  await press('promotionImage_album');
  // Still 2, one from closing and one from the colour, as the failed pick adds none.
  expect(onCloseModal).toHaveBeenCalledTimes(2);
  picker.failure = undefined;
  await act(async () => void fireEvent.press(screen.getByText(t('createPromotionStoreFront.takePhoto'))));
  expect(onSelectImage).toHaveBeenLastCalledWith({imageUrl: 'file:///camera.jpg', color: ''});
  expect(onCloseModal).toHaveBeenCalledTimes(3);
});

test('a double press that closes the sheet does not press the button behind it', () => {
  const save = jest.fn();
  const draw = (visible: boolean) => (
    <>
      <AppButton onPress={save} testID="save" />
      <ImagePickerModal onCloseModal={jest.fn()} onSelectImage={jest.fn()} visible={visible} />
    </>
  );
  const clock = jest.spyOn(performance, 'now').mockReturnValue(10_000);
  const pressAt = (now: number) => {
    clock.mockReturnValue(now);
    tap(screen.getByTestId('save'));
    return save.mock.calls.length;
  };
  render(draw(true));
  clock.mockReturnValue(20_000);
  screen.rerender(draw(false));
  // The press 200 ms after hiding is ignored; the one after 400 ms counts.
  expect([pressAt(20_200), pressAt(20_400)]).toEqual([0, 1]);
  clock.mockRestore();
});
