import {actionsOMXService} from '@/features/settings/operations/omxService';
import {actionsShare} from '@/features/shop/profile/operations/share';
import type {AppThunk} from '@/store/types';
import {backend, runBackend} from '@/testing/backend';
import {startOverAt} from '@/testing/session';
import {overtaken} from '@/testing/waiting';
import {businessSelectors} from '../businessSelectors';
import {store} from '../setup';
import {actionsRestaurant} from './restaurant';
import {actionsRestaurantPhotoSuggestion} from './restaurantPhotoSuggestion';

const {dispatch, getState} = store;

runBackend();
beforeEach(() => startOverAt(backend, {situation: 'chain', email: 'chain@example.com'}));

it.each<[string, 'omxService' | 'restaurantPhotoSuggestion' | 'share', (id: number) => AppThunk<Promise<unknown>>]>([
  ['getDPQInFormation', 'omxService', id => actionsOMXService.getOMXService(id)],
  [
    'getRestaurntSuggestionPhoto',
    'restaurantPhotoSuggestion',
    id => actionsRestaurantPhotoSuggestion.getSuggestion(id),
  ],
  ['getPromote', 'share', id => actionsShare.update(id)],
  ['getFrames', 'share', id => actionsShare.getShareTemplates(id)],
])('a late answer to %s is not shown in the next shop', async (operation, slice, load) => {
  const [left, next] = businessSelectors.allBusinessList(getState());
  if (!left || !next) throw new Error('The chain has no two shops');
  await dispatch(actionsRestaurant.set(left));
  const held = getState()[slice].value;
  const late = await overtaken(backend, operation, () => dispatch(load(left.id)));
  await dispatch(actionsRestaurant.set(next));
  await late().catch(() => {});
  expect(getState()[slice].value).toBe(held);
});
