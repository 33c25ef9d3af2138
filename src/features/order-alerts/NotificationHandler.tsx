/*
 * Places a layer above the bottom edge of the screen and runs the start-up work for records and
 * printers. That work is tied to mounting, not to visibility, so it also runs while the layer is
 * hidden.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {isE2E} from '@/base/build';
import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';
import {execPromise} from '@/base/execPromise';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {shouldShowPDPAPopup} from '@/features/auth/state/pdpa';
import {PrinterFactory} from '@/features/printing/printers/PrinterFactory';
import {useAppSelector} from '@/store/hooks';
import {useCurrentScreen, useRestaurantId} from '@/store/useRestaurant';
import {isTabScreen} from '@/ui/tabRoutes';

import {cleanUpRecords} from './toasts/cleanUp';
import {followStarPrinter} from './toasts/followStarPrinter';

const styles = StyleSheet.create({
  stack: {position: 'absolute', left: 16, right: 16, marginBottom: 4, zIndex: 500},
});

/** Whether the user has to answer something first, or the screen wants to be left alone. */
function useIsHidden(): boolean {
  const screen = useCurrentScreen();
  const hiddenOn = useRemoteConfigValue('hideToastScreen');
  const isConsentDue = useAppSelector(
    ({termsCondition, pdpa}) => Boolean(termsCondition.value?.shouldShow) || shouldShowPDPAPopup(pdpa.status),
  );
  // An unknown screen doesn't hide the layer by itself; a due consent or an E2E build still does.
  return isConsentDue || isE2E() || (screen !== undefined && hiddenOn.includes(screen));
}

/** The stack of toasts above the tab bar, and what the alert road does once at each start. */
export function NotificationHandler() {
  const {bottom} = useSafeAreaInsets();
  const isOverTabBar = isTabScreen(useRestaurantId(), useCurrentScreen());
  const isHidden = useIsHidden();

  // Runs once per mount. Nothing waits for the printer, and the outcome of that call is dropped.
  // What `followStarPrinter` returns is the effect's cleanup, so it must stay the return value.
  useEffect(() => {
    cleanUpRecords();
    void execPromise(PrinterFactory.getPrinter());
    return followStarPrinter();
  }, []);

  // Must stay below the hooks, which React needs in the same order at each render.
  if (isHidden) return null;
  // With a bottom inset of 34, the offset is `TABBAR_SPACE` + 34, plus `TABBAR_HEIGHT` on tab
  // screens. `box-none` lets touches pass through the layer itself.
  return (
    <View
      pointerEvents="box-none"
      style={[styles.stack, {bottom: TABBAR_SPACE + (isOverTabBar ? TABBAR_HEIGHT : 0) + bottom}]}
    />
  );
}
