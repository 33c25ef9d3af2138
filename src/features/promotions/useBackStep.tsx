import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect} from 'react';
import type {ScreenProps} from '@/base/screen';
import {backKey} from '@/device/backKey';
import {BackArrow} from '@/ui/BackArrow';

type Options = Pick<ScreenProps, 'navigation'> & {onBack: () => void; testID?: string};

/** Calls `onBack` for the arrow in the header, and for the device's back key while the screen is in front. */
export function useBackStep({navigation, onBack, testID}: Options) {
  const back = useEffectEvent(onBack);
  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => back()} testID={testID} />;
    navigation.setOptions({headerLeft: () => backButton});
  }, [navigation, testID]);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    return backKey.subscribe(() => {
      back();
      return true;
    });
  }, [isFocused]);
}
