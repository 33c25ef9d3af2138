import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {useGPContractNovateEnabled} from '@/config/flags';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectHasNewOrder} from '@/store/newOrderWaits';
import {useRestaurantId} from '@/store/useRestaurant';

import {actionsHome} from '../../operations/home';
import {useLeftFor} from '../../useLeftFor';

/** Whoever comes to the home gets the new version of the contract to read, but not twice in a row. */
export function useNewContract() {
  const dispatch = useAppDispatch();
  const isOn = useGPContractNovateEnabled();
  const businessId = useRestaurantId();
  // An order that stops waiting later is no reason to ask.
  const isCounted = useAppSelector(state => selectHasNewOrder(state) !== undefined);
  const takeLeftFor = useLeftFor();

  useFocusEffect(
    useCallback(() => {
      if (isOn && businessId && isCounted && takeLeftFor() !== 'gpContractVersion')
        void dispatch(actionsHome.openNewContract());
    }, [dispatch, isOn, businessId, isCounted, takeLeftFor]),
  );
}
