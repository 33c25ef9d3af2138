/*
 * Tests when the cropper opens and how its promise settles, with a blank screen in place of each
 * page. `pickPhotoInForm` fixes the page that needs the photo, and `openCropper` later plays the
 * moment when the photo has been read. Between the two, a test may cover that page. Since the
 * cropper is blank too, a test calls `onChoose` from its route params itself.
 */
import {act} from '@testing-library/react-native';

import {goBack, navigate} from '@/base/navigate';
import {PickerClosed} from '@/device/photos/types';
import {blank, frontParams, openScreens, renderNavigation} from '@/testing/navigation';

import {type CropperParams, choosePartAboveThisPage} from './choosePart';

const part = {x: 0, y: 0.5, width: 1, height: 0.25};

/** Opens a form, and chooses a photo there. The photo is read when `openCropper` is called. */
async function pickPhotoInForm() {
  renderNavigation({homepage: blank, editBasic: blank, order: blank, photoCropper: blank});
  await act(async () => navigate('editBasic'));
  // Must run while `editBasic` is in front, since it remembers the route key of that moment.
  const choosePart = choosePartAboveThisPage();
  const outcome = jest.fn();
  const openCropper = () =>
    act(async () => {
      // One mock takes both outcomes, so its calls show how often the promise has settled, and
      // with what.
      choosePart('blob:photo', {width: 1920, height: 1080}).then(outcome, outcome);
    });
  return {openCropper, outcome};
}

const leavePage = () => act(async () => goBack());

it('the cropper waits while an order covers the page that needs the photo', async () => {
  const {openCropper, outcome} = await pickPhotoInForm();
  await act(async () => navigate('order'));
  await openCropper();
  expect(openScreens()).toMatch(/order$/);
  await leavePage();
  expect(openScreens()).toMatch(/editBasic photoCropper$/);
  // Resolves the promise but leaves the cropper open. Closing it afterwards also rejects, which
  // must not add a second call.
  await act(async () => (frontParams() as CropperParams).request?.onChoose(part));
  await leavePage();
  expect(outcome.mock.calls).toEqual([[part]]);
});

it.each([
  ['the cropper', async () => {}],
  ['the page behind an order, before the photo is read', async () => act(async () => navigate('order'))],
])('closing %s counts as closing the picker', async (_, coverPage) => {
  const {openCropper, outcome} = await pickPhotoInForm();
  await coverPage();
  await openCropper();
  expect(outcome).not.toHaveBeenCalled();
  await act(async () => navigate('homepage'));
  expect(outcome.mock.calls).toEqual([[expect.any(PickerClosed)]]);
});
