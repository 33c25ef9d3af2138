/*
 * Checks the paging of the suggested photos and the order of competing requests. Responses are
 * held back so that a newer search, or a reset, overtakes an older request, whose result must then
 * leave the store as it is.
 */
import {store} from '@/app/store';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {sendDelayed} from '@/testing/waiting';
import {eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';
import {actionsDefaultMenuMartPhoto} from './defaultMenuMartPhoto';

const {dispatch, getState} = store;
const photos = () => getState().defaultMenuMartPhoto;
const lookFor = (name: string) => dispatch(actionsDefaultMenuMartPhoto.getPhoto(name));
const loadMore = () => dispatch(actionsDefaultMenuMartPhoto.loadMorePhoto());

runBackend();
beforeEach(() => startOverAt(backend, {email: 'mart@example.com'}));

test('photos load page by page, and responses for an earlier name are dropped', async () => {
  await lookFor('นม');
  // Both calls start from the same list and ask for the same page. The first response replaces the
  // list, so the second one no longer matches it: 20 + 5 gives 25 photos, not 30.
  await Promise.all([loadMore(), loadMore()]);
  expect([photos().value.data.length, photos().previewData.data.length]).toEqual([25, 20]);
  await loadMore();
  expect(photos().value.data).toHaveLength(25);

  const respondToFirst = await sendDelayed(backend, 'getDefaultPhoto', () => lookFor('ไข่'));
  await lookFor('กล้วย');
  await respondToFirst();
  const respondWithPage = await sendDelayed(backend, 'getDefaultPhoto', loadMore);
  expect(photos()).toMatchObject({q: 'กล้วย', value: {data: {length: 20}}});
  // The reset happens while a page is under way, so that page has no list left to join.
  dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  await respondWithPage();
  expect(photos().value.data).toEqual([]);

  await lookFor('กล้วย');
  backend.fail({operation: 'getDefaultPhoto', status: 500});
  await expect(lookFor('นม')).rejects.toHaveProperty('statusCode', '500');
  // A failed search keeps the earlier name together with its photos, and ends the busy state.
  expect(photos()).toMatchObject({q: 'กล้วย', isFetching: false, value: {data: {length: 20}}});
});
