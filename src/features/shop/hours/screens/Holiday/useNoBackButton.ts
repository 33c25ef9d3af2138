import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useLayoutEffect} from 'react';

import type {ScreenProps} from '@/base/screen';
import {backKey} from '@/device/backKey';
import {actionsHolidayPopup} from '@/shared/shop/operations/holidayPopup';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';

import {isPopupImproved} from './isPopupImproved';

type Options = {noBackButton?: boolean; updateHolidayStorage?: boolean};

/**
 * With `noBackButton`, hides the form's back button. The device's back key then closes the form for users with several
 * shops, and leaves the app for others.
 */
export function useNoBackButton(navigation: ScreenProps['navigation'], shopId: number | undefined, options: Options) {
  const dispatch = useAppDispatch();

  useLayoutEffect(() => {
    if (options.noBackButton) {
      navigation.setOptions({headerLeft: () => null, gestureEnabled: false, headerTitleAlign: 'center'});
    }
  }, [navigation, options]);

  // Handles the back key only while this screen is focused. An order on top of it needs the key itself.
  useFocusEffect(
    useCallback(() => {
      if (!options.noBackButton) return undefined;
      return backKey.subscribe(() => {
        const hasPopupStoppedAsking = options.updateHolidayStorage && !isPopupImproved();
        if (hasPopupStoppedAsking) dispatch(actionsHolidayPopup.saveMayAskAgain(true, shopId));
        if (businessSelectors.isChain(getStore().getState())) navigation.goBack();
        else backKey.exitApp();
        return true;
      });
    }, [dispatch, shopId, navigation, options]),
  );
}
