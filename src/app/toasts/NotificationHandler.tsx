/*
 * Shows the app's toasts in one stack and decides when the whole stack stays away. `useIsHidden`
 * combines the start of the app, the consent page, end-to-end tests and a remotely configured list
 * of screens; if one of them applies, nothing renders. Otherwise the hooks from `./rules` share
 * out the room. Two of their results mount or unmount toasts here, while the result for incoming
 * orders goes down as props, so that toast stays mounted and can show one group of orders without
 * the other.
 */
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

function useIsHidden(): boolean {
  const screen = useCurrentScreen();
  const hiddenScreens = useRemoteConfigValue('hideToastScreen');
  // After the consent page, orders must show even if the answer wasn't saved. So this checks the page, not the answer.
  const isConsentOpen = useSyncExternalStore(followScreens, isLoginConsentOpen);
  // Only a signed-in user waits for the main menu. Without an access token this is false, so it
  // doesn't hide toasts on the login.
  const isStarting = useAppSelector(state => Boolean(selectAccessToken(state)) && !state.appReady.mainMenuTried);
  return isStarting || isConsentOpen || isE2E() || (screen !== undefined && hiddenScreens.includes(screen));
}

type Props = {onCloseUpdateNotice: () => void};

/** The stack of toasts. A toast that has no room is unmounted, and loses its state. */
export function NotificationHandler({onCloseUpdateNotice}: Props) {
  const isHidden = useIsHidden();
  // Called here and not inside `SoundVolumeToast`, so that what the hook remembers outlives the
  // toast, which unmounts whenever orders take its room.
  const lowVolumeToast = useLowVolumeToast();
  const newOrderRows = useIncomingOrderToastVisible();
  const hasRoomForAdvice = useLowPriorityToastVisible();
  const hasRoomForManualOpen = useMediumPriorityToastVisible();

  // Must stay below all hooks: React needs the same hooks in the same order at each render,
  // whether or not the stack is hidden.
  if (isHidden) return null;
  return (
    <>
      <CancelNotificationToast />
      <OrderComingNotificationToast {...newOrderRows} />
      <PendingCampaignNotificationToast />
      <HiddenCampaignFormToast />
      <ParentCampaignToast />
      <QRBoxAdsToast />
      {hasRoomForManualOpen && <ManualOpenNotificationToast />}
      {hasRoomForAdvice && <SoundVolumeToast {...lowVolumeToast} />}
      {hasRoomForAdvice && <UpdateAppToast onClose={onCloseUpdateNotice} />}
      <SentContractNotificationToast />
    </>
  );
}
