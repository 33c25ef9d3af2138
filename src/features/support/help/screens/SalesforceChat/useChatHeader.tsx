/*
 * Gives the header arrow and the device's back key the same action, so both step back in the page
 * before they leave the screen. The header is set again when the title or the page history
 * changes, while the key is subscribed only as long as the screen has focus.
 */
import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useLayoutEffect} from 'react';

import type {ScreenProps} from '@/base/screen';
import {backKey} from '@/device/backKey';
import {BackArrow} from '@/ui/BackArrow';

type Header = Pick<ScreenProps, 'navigation'> & {title: string; canGoBack: boolean; onBack: () => void};

/** Sets the title, and calls `onBack` for the back arrow and the device's back key. */
export function useChatHeader({navigation, title, canGoBack, onBack}: Header) {
  const isFocused = useIsFocused();
  const back = useEffectEvent(onBack);
  useLayoutEffect(() => {
    const backButton = <BackArrow onPress={() => back()} testID="header_back_button" />;
    // With page history, a swipe would close the whole screen instead of going back one page, so
    // the gesture is off until the history is used up.
    navigation.setOptions({title, headerLeft: () => backButton, gestureEnabled: !canGoBack});
  }, [navigation, canGoBack, title]);
  useEffect(() => {
    // A screen below another one stays mounted. Without this check it would take the back key from
    // the screen on top.
    if (!isFocused) return undefined;
    return backKey.subscribe(() => {
      back();
      return true;
    });
  }, [isFocused]);
}
