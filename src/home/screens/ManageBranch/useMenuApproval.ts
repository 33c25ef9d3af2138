import {useEffect} from 'react';

import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';

import {actionsHome} from '../../operations/home';

/**
 * Approves the menu of a new shop, so that customers can order. The platform enables the shop's commission contract
 * hours after the onboarding.
 */
export function useMenuApproval(business: Business | undefined) {
  const dispatch = useAppDispatch();
  const {grossProfitInformation, deliveryDisallowed} = business?.businessInformation ?? {};
  const maySell = Boolean(grossProfitInformation?.enabled) && !deliveryDisallowed;
  const businessId = business?.id;
  useEffect(() => {
    if (maySell) dispatch(actionsHome.approveMenu());
  }, [maySell, businessId, dispatch]);
}
