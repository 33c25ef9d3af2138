import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

/** Marts and shops with the point-of-sale product don't have their names translated. */
const isTranslated = ({restaurant: {value}}: RootState) =>
  value?.businessInformation?.uiMode !== 'MART' && value?.mxEnabled !== true;

/** Whether the platform translates the names of the business being managed for visitors from abroad. */
export const useExpatTranslationEnabled = () => useAppSelector(isTranslated);

export const getExpatTranslationEnabled = () => isTranslated(getStore().getState());

/** Whether the user is yet to hear that the shop's texts are translated. An order that waits comes first. */
export function isTranslationNoticeDue(state: RootState): boolean {
  const {notification, restaurant, storage} = state;
  const id = restaurant.value?.businessInformation.id;
  const hasNewOrder = notification.localNotification.some(({data}) => data?.restaurantId === id);
  const mayManage = hasPermissionInNamespace(state, 'BIZINFO_MANAGE');
  return isTranslated(state) && storage.visibleExpatTranslationBottomsheet && mayManage && !hasNewOrder;
}

/** The places that a red dot leads to, once the sheet about the translation was seen. */
type Place = 'expatTranslationMenuTab' | 'expatTranslationSettingTab' | 'expatTranslationRestaurantInfo';

export function useExpatTranslationReddotByKey(key: Place) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const shouldShow = useAppSelector(
    state =>
      isTranslated(state) && state.storage.visibleExpatTranslationBottomsheet === false && state.storage[key] === true,
  );
  /** The user has been there. */
  const update = () => {
    if (businessId && shouldShow) dispatch(actionsStorage.set(key, false)).catch(() => {});
  };
  return {shouldShow, update};
}
