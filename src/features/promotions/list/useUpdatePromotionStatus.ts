import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {checkPermission, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

type Change<Id, Status> = (publicId: string, id: Id, status: Status) => AppThunk<Promise<unknown>>;

/** Marks promotions as sold out or available, and tells which ones are being changed. */
export function useUpdatePromotionStatus() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const [updatingIds, setUpdatingIds] = useState<(string | number)[]>([]);

  const by =
    <Id extends string | number, Status>(change: Change<Id, Status>) =>
    async (id: Id, status: Status) => {
      if (!checkPermission('PROMOTION_UPDATE_STATUS')) {
        dispatch(actionsAlert.refuseEdit());
        return;
      }
      if (!publicId) return;
      setUpdatingIds(ids => [...ids, id]);
      const [, failure] = await execPromise(dispatch(change(publicId, id, status)));
      showFailure(failure);
      setUpdatingIds(ids => ids.filter(other => other !== id));
    };

  return {
    updatingIds,
    updateSmpPromotionStatus: by(actionsPromotion.setSMPPromotionStatus),
    updateRoamlyPromotionStatus: by(actionsPromotion.setRoamlyPromotionStatus),
  };
}
