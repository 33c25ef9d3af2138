/*
 * Plays short scripts of user and device events against pages that use `usePhotoUploads`, then
 * compares the photos that were saved. Pickers and uploads are promises that stay pending until a
 * script settles them by number, so a test can let them end in any order. The form saves through
 * the callback it gives to the hook, while the other page has no such callback and saves in
 * `onUploaded`. The lists of pickers, uploads and saves are shared, and start empty in each test.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Button} from 'react-native';
import {store} from '@/app/store';
import {goBack, openRoute} from '@/base/navigate';
import {backgroundTimer} from '@/device/backgroundTimer';
import {photos as device} from '@/device/photos';
import {NoPicture, type Photos, PickerClosed} from '@/device/photos/types';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {endTimers} from '@/testing/waiting';
import {BackConfirmGuard} from '../BackConfirmGuard';
import {CustomSafeAreaView} from '../CustomSafeAreaView';
import {Saving} from '../Saving';
import {usePhotoUploads} from './usePhotoUploads';

// A promise that never settles plays a phone's picker that closes without telling the app.
jest.mock('react-native-image-crop-picker', () => ({openCamera: () => new Promise(() => {})}));

/**
 * `onChosen` reports that a file has been chosen, which comes before `resolve` delivers the photo
 * that was read.
 */
type Picker = {onChosen?: () => void; resolve: (photo: never) => void; reject: (failure: Error) => void};
type Upload = {resolve: (photo: string) => void; reject: (failure: Error) => void};

/** All pickers and uploads so far, the first one as number 1. */
let pickers: Picker[] = [];
/**
 * Numbered by the start of the upload, not by picker. If picker 1 never delivers a photo, the
 * photo of picker 2 becomes upload 1.
 */
let uploads: Upload[] = [];
/** The photos with which the form was saved. */
let saved: string[] = [];

const upload = () => new Promise<string>((resolve, reject) => void uploads.push({resolve, reject}));

/**
 * The callback writes down the state of the render it belongs to. So `photo 1` in `saved` proves
 * that the save used a render made after the upload, not the one in which the user pressed the
 * button.
 */
function Form() {
  const [dish, setDish] = useState('old dish');
  const [logo, setLogo] = useState('old logo');
  const photos = usePhotoUploads(async () => void saved.push(`${dish}, ${logo}`));
  return (
    <CustomSafeAreaView>
      <BackConfirmGuard enabled={photos.isUploading} />
      <Saving {...photos.saving} />
      <Button title="dish" onPress={() => photos.choose({type: 'menu', upload, onUploaded: setDish})} />
      <Button title="logo" onPress={() => photos.choose({type: 'logo', upload, onUploaded: setLogo})} />
      <Button title="save" onPress={() => photos.save()} />
    </CustomSafeAreaView>
  );
}

/**
 * Has no save callback and keeps no state, so an upload can still be saved when the page is gone.
 */
function PageThatSavesAtOnce() {
  const photos = usePhotoUploads();
  const onUploaded = (photo: string) => void saved.push(photo);
  return <Button title="dish" onPress={() => photos.choose({type: 'menu', upload, onUploaded})} />;
}

const alert = () => store.getState().customAlert;
const press = (name: string) => fireEvent.press(screen.getByText(name));

/** The events of a test, in their order. A number after the name is that of a picker or an upload. */
const events: Record<string, (number: number) => unknown> = {
  dish: () => press('dish'),
  logo: () => press('logo'),
  save: () => press('save'),
  giveUp: () => fireEvent.press(screen.getByTestId('savingCover_giveUp')),
  chosen: number => pickers[number - 1]?.onChosen?.(),
  read: number => pickers[number - 1]?.resolve({uri: 'file:///photo.jpg'} as never),
  unreadable: number => pickers[number - 1]?.reject(new NoPicture()),
  closed: number => pickers[number - 1]?.reject(new PickerClosed()),
  uploaded: number => uploads[number - 1]?.resolve(`photo ${number}`),
  failed: number => uploads[number - 1]?.reject(new Error('The upload has failed')),
  order: () => openRoute('order'),
  back: () => goBack(),
  // Presses the second button of the alert that asks about unsaved changes, which leaves the form.
  leave: () => alert().buttons?.[1]?.onPress?.(),
};

/**
 * Runs the steps of a script, which are separated by spaces. For example, `read2` calls
 * `events.read(2)`, which resolves the second picker. A step without digits, such as `save`, gets
 * 0 and ignores it.
 */
async function play(script: string) {
  for (const step of script.split(' ')) {
    const [, name = '', number] = /^([a-z]+)(\d*)$/i.exec(step) ?? [];
    // Each step has an `act` of its own, so React has rendered its result before the next step
    // presses a button.
    await act(async () => void events[name]?.(Number(number)));
  }
}

beforeEach(() => {
  store.dispatch({type: 'RESET'});
  [pickers, uploads, saved] = [[], [], []];
  // Replaces the device's picker: each call only adds an entry to `pickers`, and nothing happens
  // until a step settles it.
  jest.spyOn(device, 'pick').mockImplementation((_source, {onChosen}) => {
    return new Promise((resolve, reject) => void pickers.push({onChosen, resolve, reject}));
  });
  renderNavigation({home: blank, form: Form, page: PageThatSavesAtOnce, order: blank});
});

// Each row has a name, a script and the expected saves. In `dish read1 dish read2 save uploaded2
// uploaded1`, the save waits for upload 2 and writes `photo 2`; upload 1 ends later and changes
// nothing. Because the whole list is compared, a repeated save would fail the test, too.
test.each([
  ['a save without a new photo doesn’t wait', 'save', ['old dish, old logo']],
  ['a save waits for the upload', 'dish read1 save uploaded1', ['photo 1, old logo']],
  ['a save also waits while a chosen file is read', 'dish chosen1 save read1 uploaded1', ['photo 1, old logo']],
  ['a save waits for all photos', 'dish read1 logo read2 save uploaded2 uploaded1', ['photo 1, photo 2']],
  ['the photo chosen last is saved', 'dish read1 dish read2 save uploaded2 uploaded1', ['photo 2, old logo']],
  ['an earlier photo doesn’t end the wait', 'dish read1 dish read2 save uploaded1 uploaded2', ['photo 2, old logo']],
  ['a failed earlier photo doesn’t matter', 'dish read1 dish read2 save failed1 uploaded2', ['photo 2, old logo']],
  [
    'closing the picker keeps the photo before',
    'dish read1 dish chosen2 closed2 save uploaded1',
    ['photo 1, old logo'],
  ],
  ['a later upload doesn’t repeat a save', 'dish read1 save uploaded1 dish read2 uploaded2', ['photo 1, old logo']],
  ['a failed upload saves nothing', 'dish read1 save failed1', []],
  ['after a failed upload, the next save works', 'dish read1 save failed1 save', ['old dish, old logo']],
  ['an unreadable file saves nothing', 'dish chosen1 save unreadable1', []],
  ['staff can give up a save', 'dish read1 save giveUp uploaded1', []],
  ['a save waits while an order is in front', 'dish read1 save order uploaded1', []],
  ['a save continues after the order', 'dish read1 save order uploaded1 back', ['photo 1, old logo']],
  ['a form that staff leave isn’t saved', 'dish read1 save back leave uploaded1', []],
])('%s', async (_, script, expected) => {
  await act(async () => openRoute('form'));
  await play(script);
  expect(saved).toEqual(expected);
});

// The second `dish` comes at once and opens nothing. After the timers have ended, a press opens
// picker 2 although picker 1 is still pending. Its photo is the first one to be uploaded, so
// `read2` goes with `uploaded1`.
test('a double press opens one picker, and a later press another one, since the first may never settle', async () => {
  const timers = jest.spyOn(backgroundTimer, 'setTimeout');
  await act(async () => openRoute('form'));
  await play('dish dish');
  expect(pickers).toHaveLength(1);
  endTimers(1000);
  await play('dish read2 save uploaded1');
  expect(saved).toEqual(['photo 1, old logo']);
  timers.mockRestore();
});

// Here the end of the timers isn't enough: picker 1 has reported a chosen file, so `logo` opens
// nothing until `read1`.
test('staff can’t choose a second photo until the first file is read, since one cropper would replace the other', async () => {
  const timers = jest.spyOn(backgroundTimer, 'setTimeout');
  await act(async () => openRoute('form'));
  await play('dish chosen1');
  endTimers(1000);
  await play('logo');
  expect(pickers).toHaveLength(1);
  await play('read1 logo read2 save uploaded1 uploaded2');
  expect(saved).toEqual(['photo 1, photo 2']);
  timers.mockRestore();
});

test('a form can be saved if the picker of a phone has closed without a result', async () => {
  // The real picker for phones, in place of the one that the script controls. No step reports a
  // chosen file, so unlike in `dish chosen1 save`, the save must not wait.
  const phone: {photos: Photos} = jest.requireActual('@/device/photos/index.ts');
  jest.mocked(device.pick).mockImplementation(phone.photos.pick);
  await act(async () => openRoute('form'));
  await play('dish save');
  expect(saved).toEqual(['old dish, old logo']);
});

test('"back" asks about unsaved changes from the moment when a file is chosen, also while a save waits', async () => {
  await act(async () => openRoute('form'));
  // The scripts continue on the same form: first the file is only chosen, then its upload is
  // running, then a save waits for that upload.
  for (const script of ['dish chosen1 back', 'read1 back', 'save back']) {
    await play(script);
    expect([openScreens(), alert().title]).toEqual(['main home form', t('back_confirm.title')]);
    // Closes the alert and stays on the form, so that the next `back` has to raise a new one.
    await act(async () => store.dispatch(actionsAlert.closeCustomAlert(alert().buttons)));
    expect(alert()).toEqual({});
  }
});

// Upload 1 no longer counts when it fails, since photo 2 has replaced it. Upload 2 is the current
// one, so its failure reaches the error popup.
test('staff read why an upload has failed, but not if they have replaced the photo', async () => {
  await act(async () => openRoute('form'));
  await play('dish read1 dish read2 failed1');
  expect(store.getState().errorPopup.apiError).toBeUndefined();
  await play('failed2');
  expect(store.getState().errorPopup.apiError).toBeTruthy();
});

// The opposite of the form, where leaving drops the save: here `onUploaded` still runs after
// `back`.
test('a page without a form saves each photo, even after it has closed', async () => {
  await act(async () => openRoute('page'));
  await play('dish read1 back uploaded1');
  expect([openScreens(), saved]).toEqual(['main home', ['photo 1']]);
});
