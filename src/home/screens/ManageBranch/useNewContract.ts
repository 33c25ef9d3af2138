import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useRef} from 'react';

import {getCurrentRoute} from '@/base/navigate';
import {useGPContractNovateEnabled} from '@/config/flags';
import {useAppDispatch} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';

import {actionsHome} from '../../operations/home';

/** Whoever comes to the home gets the new version of the contract to read, but not twice in a row. */
export function useNewContract() {
  const dispatch = useAppDispatch();
  const isOn = useGPContractNovateEnabled();
  const businessId = useRestaurantId();
  const leftFor = useRef('');

  useFocusEffect(
    useCallback(() => {
      if (isOn && businessId && leftFor.current !== 'gpContractVersion') void dispatch(actionsHome.openNewContract());
      return () => {
        leftFor.current = getCurrentRoute();
      };
    }, [dispatch, isOn, businessId]),
  );
}
