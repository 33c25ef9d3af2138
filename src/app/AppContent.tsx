import {isSandbox} from '@/base/build';
import {navigationRef} from '@/base/navigate';
import {useCampaignPenetrationEnabled} from '@/config/flags';
import {RemoteConfigListener} from '@/config/RemoteConfigListener';
import {errorReporting} from '@/device/errorReporting';
import {useAppLanguage} from '@/i18n/useAppLanguage';
import {RootNavigator} from '@/navigation/RootNavigator';
import {CustomAlert} from '@/ui/CustomAlert';
import {ErrorPopup} from '@/ui/ErrorPopup';
import {lazyWithoutPlaceholder} from '@/ui/lazyComponent';
import {Toast} from '@/ui/Toast';

import {useCanLoadRest} from './useCanLoadRest';

// The login works without these components, so browsers load them later.
const BlockedSoundBar = lazyWithoutPlaceholder(async () => ({
  default: (await import('@/features/orders/alerts/BlockedSoundBar')).BlockedSoundBar,
}));
const SpinnerOverlay = lazyWithoutPlaceholder(async () => ({default: (await import('@/ui/Spinner')).SpinnerOverlay}));
const Popup = lazyWithoutPlaceholder(async () => ({default: (await import('@/navigation/popups/Popup')).Popup}));
const OrderWatch = lazyWithoutPlaceholder(() => import('./OrderWatch'));
const DeveloperTools = lazyWithoutPlaceholder(() => import('@/devtools/DeveloperTools'));

const traceNavigation = () => errorReporting.traceNavigation(navigationRef);

/** The screens, and everything beside them. Later components lie on top of earlier ones. */
export function AppContent() {
  useAppLanguage();
  const canLoadOtherCode = useCanLoadRest();
  // In the navigator, each popup stays on the screen where it appeared.
  const arePopupsInNavigator = useCampaignPenetrationEnabled();
  return (
    <>
      {canLoadOtherCode && <BlockedSoundBar />}
      <RootNavigator onReady={traceNavigation}>{canLoadOtherCode && arePopupsInNavigator && <Popup />}</RootNavigator>
      {canLoadOtherCode && <SpinnerOverlay />}
      {canLoadOtherCode && !arePopupsInNavigator && <Popup />}
      {canLoadOtherCode && <OrderWatch />}
      <CustomAlert />
      <ErrorPopup />
      <Toast />
      <RemoteConfigListener />
      {isSandbox && canLoadOtherCode && <DeveloperTools />}
    </>
  );
}
