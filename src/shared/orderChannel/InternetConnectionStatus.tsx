import {useIsFocused} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {useCurrentScreen} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {actionsToast} from '@/ui/operations/toast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Red, Space} from '@/ui/tokens';

import {WifiIcon} from './connectionPictures';

/** Shows a toast when the order channel is connected again. */
function useBackOnlineToast(isConnected: boolean) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const currentScreen = useCurrentScreen();
  const wasConnected = useRef(true);

  useEffect(() => {
    const isBack = isConnected && !wasConnected.current;
    wasConnected.current = isConnected;
    const isHidden = currentScreen !== undefined && getRemoteConfigValue('hideToastScreen').includes(currentScreen);
    // Screens below this one also have such a bar. Only the one in front may show the toast.
    if (!isBack || !isFocused || isHidden || isE2E()) return;
    // Don't replace an open toast: it may be about an order, and wait for a press.
    if (getStore().getState().toast.text) return;
    const text = t('order.orderList.connectedInternet');
    // The toast has no icon on the right, and does nothing after a press.
    dispatch(actionsToast.show(text, <WifiIcon />, null, undefined, 4000, {backgroundColor: Green[600]}));
  }, [dispatch, isConnected, isFocused, currentScreen]);
}

type Props = {isConnected: boolean; onPress: () => void};

/** A bar that says that orders come late, while the order channel is disconnected. A toast says when it is back. */
export function InternetConnectionStatus({isConnected, onPress}: Props) {
  useBackOnlineToast(isConnected);
  if (isConnected) return null;
  return (
    <View role="alert" style={styles.bar} testID="orderList_disconnected">
      <WifiIcon isOff />
      <AppText color={Gray.white} style={styles.text}>
        {t('order.orderList.disconnectInternet')}
      </AppText>
      <TouchableOpacity onPress={onPress} style={styles.link} testID="orderList_whatToDo">
        <AppText color={Gray.white} fontWeight="Medium" style={styles.underlined}>
          {t('order.orderList.whatToDo')}
        </AppText>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S16,
    backgroundColor: Red[600],
  },
  text: {flex: 1},
  link: {justifyContent: 'center', minHeight: 44},
  underlined: {textDecorationLine: 'underline'},
});
