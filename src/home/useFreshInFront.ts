import {useFocusEffect} from '@react-navigation/native';
import {useCallback} from 'react';

type Query = {isUninitialized: boolean; refetch: () => unknown};

/** Asks a query anew whenever the home comes to the front. */
export const useFreshInFront = ({isUninitialized, refetch}: Query) =>
  useFocusEffect(
    useCallback(() => {
      if (!isUninitialized) refetch();
    }, [isUninitialized, refetch]),
  );
