import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {isE2E} from '@/base/build';
import {TABBAR_HEIGHT, TABBAR_SPACE} from '@/base/constants/tabBar';
import {execPromise} from '@/base/execPromise';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {keepRecordsClean} from '@/features/orders/alerts/cleanUp';
import {CancelNotificationToast} from '@/features/orders/alerts/toasts/CancelNotificationToast';
import {followStarPrinter} from '@/features/orders/alerts/toasts/followStarPrinter';
import {ManualOpenNotificationToast} from '@/features/orders/alerts/toasts/ManualOpenNotificationToast';
import {OrderComingNotificationToast} from '@/features/orders/alerts/toasts/OrderComingNotificationToast';
import {SoundVolumeToast} from '@/features/orders/alerts/toasts/SoundVolumeToast';
import {useLowVolume} from '@/features/orders/alerts/toasts/useLowVolume';
import {HiddenCampaignFormToast} from '@/features/popups/toasts/HiddenCampaignFormToast';
import {ParentCampaignToast} from '@/features/popups/toasts/ParentCampaignToast';
import {PendingCampaignNotificationToast} from '@/features/popups/toasts/PendingCampaignNotificationToast';
import {QRBoxAdsToast} from '@/features/popups/toasts/QRBoxAdsToast';
import {SentContractNotificationToast} from '@/features/popups/toasts/SentContractNotificationToast';
import {PrinterFactory} from '@/shared/printing/printers/PrinterFactory';
import {useAppSelector} from '@/store/hooks';
import {shouldShowPDPAPopup} from '@/store/state/pdpa';
import {useCurrentScreen} from '@/store/useRestaurant';
import {UpdateAppToast} from './UpdateAppToast';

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
  return isConsentDue || isE2E() || (screen !== undefined && hiddenOn.includes(screen));
}

type Props = {onCloseUpdateNotice: () => void};

/** The stack of toasts, and what the alert road does once at each start. */
export function NotificationHandler({onCloseUpdateNotice}: Props) {
  const {bottom} = useSafeAreaInsets();
  const isHidden = useIsHidden();
  const lowVolume = useLowVolume();

  useEffect(keepRecordsClean, []);
  useEffect(() => {
    void execPromise(PrinterFactory.getPrinter());
    return followStarPrinter();
  }, []);

  if (isHidden) return null;
  // Above the tab bar, or the buttons at a page's foot: a new order must not keep staff from accepting or saving.
  return (
    <View pointerEvents="box-none" style={[styles.stack, {bottom: TABBAR_SPACE + TABBAR_HEIGHT + bottom}]}>
      <CancelNotificationToast />
      <OrderComingNotificationToast />
      <PendingCampaignNotificationToast />
      <HiddenCampaignFormToast />
      <ParentCampaignToast />
      <QRBoxAdsToast />
      <ManualOpenNotificationToast />
      <SoundVolumeToast {...lowVolume} />
      <UpdateAppToast onClose={onCloseUpdateNotice} />
      <SentContractNotificationToast />
    </View>
  );
}
