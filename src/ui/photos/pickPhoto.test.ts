/*
 * Runs the photo functions against devices in memory, and checks what they return, what they ask
 * of the picker and which alert the store holds. A test first sets the replies: `user.takes` for
 * the chooser, `answers` for permissions and `picker.failure` for the picker. These objects and
 * the store are shared by the tests, so the common ones are reset before each test.
 */
import {store} from '@/app/store';
import {user} from '@/device/chooser/index.memory';
import {opened} from '@/device/links/index.memory';
import {answers} from '@/device/permissions/index.memory';
import {picker} from '@/device/photos/index.memory';
import {NoPicture, PickerClosed} from '@/device/photos/types';
import {changeLanguage} from '@/i18n/i18n';

import {AppPermission, permissionMessage, requestAppPermission} from '../appPermission';
import {cropImage, imageCropPicker, imagePicker, launchImagePickerLibrary, openCamera} from './pickPhoto';

beforeEach(async () => {
  store.dispatch({type: 'RESET'});
  await changeLanguage('en');
  Object.assign(picker, {asked: [], failure: undefined});
  answers.camera = 'granted';
  // The index of the option taken in the chooser: 0 is the camera, 1 the library, and undefined
  // closes the chooser.
  user.takes = 0;
});

const alert = () => store.getState().customAlert;
const limit = (width: number, height: number) => ({width, height});

// `PROMOTION` has no entry in `imageSize`, so the picker gets no limit and the photo isn't scaled.
it.each([
  ['menu', limit(1900, 1900)],
  ['cover', limit(1920, 1080)],
  ['logo', limit(512, 512)],
  ['PROMOTION', undefined],
] as const)('asks for a %s of at most %j', async (kind, size) => {
  expect(await imagePicker(kind)).toBe('file:///camera.jpg');
  expect(picker.asked).toEqual([['camera', {limit: size, quality: 0.8}]]);
});

it('imagePicker returns undefined without an alert if the user closes the chooser or the picker', async () => {
  picker.failure = new PickerClosed();
  expect(await imagePicker()).toBeUndefined();
  picker.failure = undefined;
  user.takes = undefined;
  expect(await imagePicker()).toBeUndefined();
  expect(alert()).toEqual({});
});

// `imagePicker` doesn't tell the alert its source, so the text names both. `imageCropPicker`
// passes on `library`, so the text names only the files.
it('if picking fails, an alert asks for access to the photos, or to the camera, too', async () => {
  picker.failure = new Error('No access');
  expect(await imagePicker()).toBeUndefined();
  expect(alert().title).toContain('camera, photos, media');
  user.takes = 1;
  // Can't be awaited, since it never settles without a photo. The `setImmediate` below gives the
  // failure time to reach the store.
  void imageCropPicker('logo');
  await new Promise(setImmediate);
  expect(alert().title).toBe('"OMX" would like to access photos, media, and files on your device');
});

it('a file that is no picture has an alert of its own, which doesn’t ask for access', async () => {
  picker.failure = new NoPicture();
  expect(await imagePicker()).toBeUndefined();
  expect(alert().title).toBe("This file can't be used");
});

// Both functions ask for the permission before they open the picker, but only `openCamera`
// rejects.
it.each([
  ['openCamera', () => expect(openCamera()).rejects.toMatchObject({grantedPermission: false})],
  ['imagePicker', async () => expect(await imagePicker()).toBeUndefined()],
])('%s offers to open the settings if the user has refused the camera', async (_, take) => {
  answers.camera = 'blocked';
  // Emptied in place, because the device module holds the same array.
  opened.length = 0;
  await take();
  expect(alert().message).toBe('"OMX" would like to access the camera on your device');
  alert().buttons?.[1]?.onPress?.();
  expect(opened).toEqual(['settings:']);
});

// With `maxWidth: 5` alone, the limit stays that of a logo, 512 by 512. With `maxHeight: 6` as
// well, it becomes 5 by 6.
it('maxWidth counts only together with maxHeight, and cropImage crops to 363 by 364', async () => {
  await launchImagePickerLibrary({photoType: 'logo', maxWidth: 5});
  await launchImagePickerLibrary({photoType: 'logo', maxWidth: 5, maxHeight: 6});
  expect(picker.asked).toEqual([
    ['library', {limit: limit(512, 512), quality: 1}],
    ['library', {limit: limit(5, 6), quality: 1}],
  ]);
  expect(await cropImage('a.jpg')).toMatchObject({width: 363, height: 364});
});

// Thai is written without spaces around the word for "and", hence the `\S` on both sides.
it.each([
  ['en', ['Camera', 'Storage'], 'camera and files'],
  ['en', ['Camera', 'Storage', 'Location'], 'camera, files, and location'],
  ['th', ['Camera', 'Storage'], /\Sและ\S/],
] as const)('the message in %s names the access to %j', async (language, names, text) => {
  await changeLanguage(language);
  expect(permissionMessage(names.map(name => AppPermission[name]))).toMatch(text);
});

// One refusal is enough for false, even though the camera is granted. A single permission may be
// passed without an array.
it('requestAppPermission returns true only if all permissions are granted', async () => {
  answers.location = 'denied';
  expect(await requestAppPermission([AppPermission.Camera, AppPermission.Location])).toBe(false);
  expect(await requestAppPermission(AppPermission.Camera)).toBe(true);
});
