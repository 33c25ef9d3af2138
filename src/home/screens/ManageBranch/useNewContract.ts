import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {useGPContractNovateEnabled} from '@/config/flags';
import {useToday} from '@/i18n/useToday';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectHasNewOrder} from '@/store/mightHaveNewOrder';
import {useRestaurantId} from '@/store/useRestaurant';

import {actionsHome} from '../../operations/home';
import {useReturnedFrom} from '../../useReturnedFrom';

/**
 * Opens a new version of the commission contract when staff come to the home, and once a day. If staff come back from
 * the contract itself, it doesn't open again.
 */
export function useNewContract() {
  const dispatch = useAppDispatch();
  const isOn = useGPContractNovateEnabled();
  const businessId = useRestaurantId();
  // Only wait until the new orders are counted, and ignore later changes of their number. Otherwise the contract would
  // open whenever staff have accepted an order, while they are busy.
  const areOrdersCounted = useAppSelector(state => selectHasNewOrder(state) !== undefined);
  const takeReturnedFrom = useReturnedFrom();
  const today = useToday();
  const mayOpen = useIsFocused() && isOn && areOrdersCounted;

  const openContract = useEffectEvent(() => {
    if (!mayOpen || !businessId) return;
    if (takeReturnedFrom() !== 'gpContractVersion') void dispatch(actionsHome.openNewContract());
  });
  useEffect(() => openContract(), [mayOpen, businessId, today]);
}
