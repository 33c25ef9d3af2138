/*
 * Lets a list change the status of its promotions and show which of them are busy. Both returned
 * functions go through `update`, which checks the permission and the shop before it marks the id
 * and sends the request.
 */
import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import type {TGenRoamlyPromotionStatus} from '@/services/graphql/enums';
import type {PromotionDetailStatus} from '@/shared/promotions/kinds';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {checkPermission, useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/**
 * Returns functions that mark a promotion as sold out or available, and the ids of the promotions that are being
 * changed.
 */
export function useUpdatePromotionStatus() {
  const dispatch = useAppDispatch();
  const publicId = useRestaurantPublicId();
  const [updatingIds, setUpdatingIds] = useState<(string | number)[]>([]);

  const update = async (id: string | number, createRequest: (shopPublicId: string) => AppThunk<Promise<unknown>>) => {
    if (!checkPermission('PROMOTION_UPDATE_STATUS')) {
      dispatch(actionsAlert.tellNoEditPermission());
      return;
    }
    if (!publicId) return;
    setUpdatingIds(ids => [...ids, id]);
    // The failure comes back as a value, so the line that removes the id also runs after a failed
    // request.
    const [, failure] = await execPromise(dispatch(createRequest(publicId)));
    showFailure(failure);
    // Filters the newest list, since other updates may have started or ended meanwhile: [7, 9]
    // without 7 leaves [9].
    setUpdatingIds(ids => ids.filter(other => other !== id));
  };

  return {
    updatingIds,
    updateSmpPromotionStatus: (id: string | number, status: PromotionDetailStatus) =>
      update(id, shopPublicId => actionsPromotion.setSMPPromotionStatus(shopPublicId, id, status)),
    updateRoamlyPromotionStatus: (id: string, status: TGenRoamlyPromotionStatus) =>
      update(id, shopPublicId => actionsPromotion.setRoamlyPromotionStatus(shopPublicId, id, status)),
  };
}
