import {useIsFocused} from '@react-navigation/native';
import {useEffect, useState} from 'react';

import {useAppSelector} from '@/store/hooks';

/** An unanswered request must not lock the counter: the overlay lies over the whole app. */
const LONGEST_LOAD = 25_000;

/** Whether the home waits for something that its user should wait for, too. */
export function useIsLoading(): boolean {
  const isFocused = useIsFocused();
  const isBusy = useAppSelector(
    ({restaurant, chain, restaurantDelivery}) =>
      restaurant.isFetching || chain.isFetching || restaurantDelivery.isFetching,
  );
  const [isOverdue, setIsOverdue] = useState(false);

  useEffect(() => {
    if (!isBusy) return undefined;
    const timer = setTimeout(() => setIsOverdue(true), LONGEST_LOAD);
    return () => {
      clearTimeout(timer);
      setIsOverdue(false);
    };
  }, [isBusy]);

  return isFocused && isBusy && !isOverdue;
}
