import {useAppSelector} from '@/store/hooks';
import {requireUserId} from '@/store/requireUserId';
import {useNeeded} from '@/store/useNeeded';

import {actionsCRM} from './operations/crm';

/** Loads the shop's reward card, where it isn't there: it decides whether the ways to it show (`visibleCrmFeature`). */
export function useLoadedCard() {
  const isThere = useAppSelector(({crm}) => crm.value.setting !== undefined);
  return useNeeded(
    isThere,
    ({businessInformation: {publicId: restaurantId}}) =>
      (dispatch, getState) =>
        dispatch(actionsCRM.getCRMSetting({userId: requireUserId(getState()), restaurantId})),
  );
}
