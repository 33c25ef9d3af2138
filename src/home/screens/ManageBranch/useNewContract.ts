import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';

import {useGPContractNovateEnabled} from '@/config/flags';
import {useToday} from '@/i18n/useToday';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectHasNewOrder} from '@/store/mightHaveNewOrder';
import {useRestaurantId} from '@/store/useRestaurant';

import {actionsHome} from '../../operations/home';
import {useReturnedFrom} from '../../useReturnedFrom';

/** Whoever comes to the home gets the new version of the contract to read, but not twice in a row. */
export function useNewContract() {
  const dispatch = useAppDispatch();
  const isOn = useGPContractNovateEnabled();
  const businessId = useRestaurantId();
  // An order that stops waiting later is no reason to ask.
  const isCounted = useAppSelector(state => selectHasNewOrder(state) !== undefined);
  const takeLeftFor = useReturnedFrom();
  const today = useToday();
  const isAsked = useIsFocused() && isOn && isCounted;

  const ask = useEffectEvent(() => {
    if (isAsked && businessId && takeLeftFor() !== 'gpContractVersion') void dispatch(actionsHome.openNewContract());
  });
  useEffect(() => ask(), [isAsked, businessId, today]);
}
