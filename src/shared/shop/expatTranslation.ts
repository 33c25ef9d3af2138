import {fireAndForget} from '@/base/fireAndForget';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {useRestaurantId, useRestaurantPart} from '@/store/useRestaurant';

/** Marts and shops with the point-of-sale product don't have their names translated. */
const isTranslated = (shop: Business | undefined) =>
  shop?.businessInformation?.uiMode !== 'MART' && shop?.mxEnabled !== true;

/** Whether the platform translates the names of the screen's shop for visitors from abroad. */
export const useExpatTranslationEnabled = () => useRestaurantPart(isTranslated);

export const getExpatTranslationEnabled = () => isTranslated(getStore().getState().restaurant.value);

/** Whether the user is yet to hear that the shop's texts are translated. */
export const isTranslationNoticeDue = (state: RootState): boolean =>
  isTranslated(state.restaurant.value) &&
  state.storage.visibleExpatTranslationBottomsheet &&
  hasPermissionInNamespace(state, 'BIZINFO_MANAGE');

/** The places that a red dot leads to, once the sheet about the translation was seen. */
type RedDotKey = 'expatTranslationMenuTab' | 'expatTranslationSettingTab' | 'expatTranslationRestaurantInfo';

export function useExpatTranslationReddotByKey(key: RedDotKey) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const isNew = useAppSelector(
    ({storage}) => storage.visibleExpatTranslationBottomsheet === false && storage[key] === true,
  );
  const shouldShow = useExpatTranslationEnabled() && isNew;
  /** The user has been there. */
  const update = () => {
    if (businessId && shouldShow) fireAndForget(dispatch(actionsStorage.set(key, false)));
  };
  return {shouldShow, update};
}
