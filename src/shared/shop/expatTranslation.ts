import {getStore} from '@/store/current';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import type {RootState} from '@/store/types';
import {useRestaurantId} from '@/store/useRestaurant';

/** Marts and shops with the point-of-sale product don't have their names translated. */
const isTranslated = ({restaurant: {value}}: RootState) =>
  value?.businessInformation?.uiMode !== 'MART' && value?.mxEnabled !== true;

/** Whether the platform translates the names of the business being managed for visitors from abroad. */
export const useExpatTranslationEnabled = () => useAppSelector(isTranslated);

export const getExpatTranslationEnabled = () => isTranslated(getStore().getState());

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
