import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

import {useGPContractNovateEnabled} from '@/config/flags';
import {useAppDispatch} from '@/store/hooks';
import {useNewOrderWaits} from '@/store/newOrderWaits';
import {useRestaurantId} from '@/store/useRestaurant';

import {actionsHome} from '../../operations/home';
import {useLeftFor} from '../../useLeftFor';

/** Whoever comes to the home gets the new version of the contract to read, but not twice in a row. */
export function useNewContract() {
  const dispatch = useAppDispatch();
  const isOn = useGPContractNovateEnabled();
  const businessId = useRestaurantId();
  const isBusy = useNewOrderWaits();
  const takeLeftFor = useLeftFor();

  useFocusEffect(
    useCallback(() => {
      if (isOn && businessId && !isBusy && takeLeftFor() !== 'gpContractVersion')
        void dispatch(actionsHome.openNewContract());
    }, [dispatch, isOn, businessId, isBusy, takeLeftFor]),
  );
}
