import {fireAndForget} from '@/base/fireAndForget';
import type {Business} from '@/store/business';
import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {hasPermissionInNamespace} from '@/store/permissionSelectors';
import type {RootState} from '@/store/types';
import {useRestaurantId, useRestaurantPart} from '@/store/useRestaurant';

/** The platform translates all shops except marts and those with MX, the platform's cash register. */
const isTranslated = (shop: Business | undefined) =>
  shop?.businessInformation?.uiMode !== 'MART' && shop?.mxEnabled !== true;

/** True if the platform translates the texts of the screen's shop for customers from abroad. */
export const useExpatTranslationEnabled = () => useRestaurantPart(isTranslated);

export const getExpatTranslationEnabled = () => isTranslated(getStore().getState().restaurant.value);

/** True until the user has seen the popup about the translation. */
const isNoticeUnseen = ({storage}: RootState) => storage.visibleExpatTranslationBottomsheet;

/** True if the user may edit a translated shop, and hasn't seen the popup about the translation. */
export const isTranslationNoticeDue = (state: RootState): boolean =>
  isTranslated(state.restaurant.value) && isNoticeUnseen(state) && hasPermissionInNamespace(state, 'BIZINFO_MANAGE');

/** Keys in `storage` of the red dots that show after the popup about the translation. */
type RedDotKey = 'expatTranslationMenuTab' | 'expatTranslationSettingTab' | 'expatTranslationRestaurantInfo';

export function useExpatTranslationReddotByKey(key: RedDotKey) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurantId();
  const isDotDue = useAppSelector(state => isNoticeUnseen(state) === false && state.storage[key] === true);
  const shouldShow = useExpatTranslationEnabled() && isDotDue;
  /** Removes the red dot. Call it when its page opens. */
  const update = () => {
    if (businessId && shouldShow) fireAndForget(dispatch(actionsStorage.set(key, false)));
  };
  return {shouldShow, update};
}
