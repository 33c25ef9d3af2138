/*
 * Checks what a finished upload may do to the form's photo when staff have meanwhile chosen
 * another photo, closed the editor or opened the next one. Held responses fix the order of events,
 * and `isClosed` tells an upload whether its editor is gone.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {actionsEditMenuPage} from '../state/editMenuPage';
import {chooseDefaultPhoto, sendItemPhoto, waitForPhotoUpload} from './itemPhoto';

const {dispatch, getState} = store;
const address = 'data:image/jpeg;base64,/9j/4AAQ';
const photo = () => getState().ui.editMenuPage.photo;
const send = (isClosed = () => false) => dispatch(sendItemPhoto(address, 3001, () => {}, isClosed));

runBackend();
beforeEach(async () => {
  await startOverAt(backend, {email: 'mart@example.com'});
  dispatch(actionsEditMenuPage.resetEditMenuPage());
});

test('an uploaded photo is put into the form, unless staff have chosen another one or closed the editor', async () => {
  await send();
  expect(photo()).toEqual({url: address, id: expect.any(String)});

  const upload = send();
  // Chosen while the upload is still running, so the later end of the upload must not replace it.
  dispatch(chooseDefaultPhoto('https://photos/milk.jpg', 'milk'));
  expect(await waitForPhotoUpload()).toBe(true);
  await upload;
  expect(photo()).toMatchObject({url: 'https://photos/milk.jpg', selectedDefaultPhotoId: 'milk'});

  dispatch(actionsEditMenuPage.resetEditMenuPage());
  // The response is held before the upload starts, so that it can't arrive early.
  const respond = backend.hold({path: 'photos'});
  const late = send(() => true);
  // The response is still held here, so this also shows that nobody has to wait for the upload of
  // a closed editor.
  expect(await waitForPhotoUpload()).toBe(true);
  respond();
  await late;
  expect(photo()).toEqual({});
});

test('an upload of a closed editor does not replace the photo in the next one', async () => {
  const respond = backend.hold({path: 'photos'});
  const first = send(() => true);
  // The first upload must have sent its request before the second one starts. Otherwise the order
  // of the two would be open.
  await until(() => backend.requests.some(({path}) => path.includes('photos')));
  await send();
  respond();
  await first;
  expect(photo()).toEqual({url: address, id: expect.any(String)});
});
