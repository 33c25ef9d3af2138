import {useSyncExternalStore} from 'react';

import {isE2E} from '@/base/build';
import {followScreens, isLoginConsentOpen} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {CancelNotificationToast} from '@/features/orders/alerts/toasts/CancelNotificationToast';
import {ManualOpenNotificationToast} from '@/features/orders/alerts/toasts/ManualOpenNotificationToast';
import {OrderComingNotificationToast} from '@/features/orders/alerts/toasts/OrderComingNotificationToast';
import {SoundVolumeToast} from '@/features/orders/alerts/toasts/SoundVolumeToast';
import {useLowVolumeToast} from '@/features/orders/alerts/toasts/useLowVolumeToast';
import {HiddenCampaignFormToast} from '@/features/popups/toasts/HiddenCampaignFormToast';
import {ParentCampaignToast} from '@/features/popups/toasts/ParentCampaignToast';
import {PendingCampaignNotificationToast} from '@/features/popups/toasts/PendingCampaignNotificationToast';
import {QRBoxAdsToast} from '@/features/popups/toasts/QRBoxAdsToast';
import {SentContractNotificationToast} from '@/features/popups/toasts/SentContractNotificationToast';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {useAppSelector} from '@/store/hooks';
import {useCurrentScreen} from '@/store/useRestaurant';
import {useIncomingOrderToastVisible, useLowPriorityToastVisible, useMediumPriorityToastVisible} from './rules';
import {UpdateAppToast} from './UpdateAppToast';

/** Whether there is no home yet below what a notice opens, the user has to answer first, or the screen wants to be left alone. */
function useIsHidden(): boolean {
  const screen = useCurrentScreen();
  const hiddenScreens = useRemoteConfigValue('hideToastScreen');
  // Who was led on is told of orders, also where the answer hasn't been saved.
  const isConsentOpen = useSyncExternalStore(followScreens, isLoginConsentOpen);
  const isStarting = useAppSelector(state => Boolean(selectAccessToken(state)) && !state.appReady.mainMenuTried);
  return isStarting || isConsentOpen || isE2E() || (screen !== undefined && hiddenScreens.includes(screen));
}

type Props = {onCloseUpdateNotice: () => void};

/** The toasts, one above the other. One that gives way is unmounted, and forgets what it knew. */
export function NotificationHandler({onCloseUpdateNotice}: Props) {
  const isHidden = useIsHidden();
  const lowVolumeToast = useLowVolumeToast();
  const newOrders = useIncomingOrderToastVisible();
  const hasRoomForAdvice = useLowPriorityToastVisible();
  const hasRoomForClosedShops = useMediumPriorityToastVisible();

  if (isHidden) return null;
  return (
    <>
      <CancelNotificationToast />
      <OrderComingNotificationToast {...newOrders} />
      <PendingCampaignNotificationToast />
      <HiddenCampaignFormToast />
      <ParentCampaignToast />
      <QRBoxAdsToast />
      {hasRoomForClosedShops && <ManualOpenNotificationToast />}
      {hasRoomForAdvice && <SoundVolumeToast {...lowVolumeToast} />}
      {hasRoomForAdvice && <UpdateAppToast onClose={onCloseUpdateNotice} />}
      <SentContractNotificationToast />
    </>
  );
}
