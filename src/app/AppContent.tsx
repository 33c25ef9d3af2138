import {lazy, Suspense} from 'react';

import {isSandbox} from '@/base/build';
import {navigationRef} from '@/base/navigate';
import {useCampaignPenetrationEnabled} from '@/config/flags';
import {RemoteConfigListener} from '@/config/RemoteConfigListener';
import {errorReporting} from '@/device/errorReporting';
import {KeptBackSound} from '@/features/orders/alerts/KeptBackSound';
import {MqttForeground} from '@/features/orders/alerts/MqttForeground';
import {NotificationHandler} from '@/features/orders/alerts/NotificationHandler';
import {Service} from '@/features/orders/alerts/Service';
import {FirstTimeToolTip} from '@/features/popups/FirstTimeToolTip';
import {t} from '@/i18n/i18n';
import {Popup} from '@/navigation/popups/Popup';
import {RootNavigator} from '@/navigation/RootNavigator';
import {PrinterQueue} from '@/shared/printing/PrinterQueue';
import {useAppDispatch} from '@/store/hooks';
import {ErrorPopup} from '@/ui/ApiErrorPopup';
import {CustomAlert} from '@/ui/CustomAlert';
import {SpinnerOverlay} from '@/ui/Spinner';
import {Toast} from '@/ui/Toast';
import {ToastMessage} from '@/ui/ToastMessage';

import {AppStateListener} from './AppStateListener';
import {actionsAppReady} from './operations/appReady';

const DeveloperTools = lazy(() => import('@/devtools/DeveloperTools'));

const traceNavigation = () => errorReporting.traceNavigation(navigationRef);

/** The screens, and all that lives as long as they do. What comes later lies over what comes before. */
export function AppContent() {
  const dispatch = useAppDispatch();
  const showsPopupsInside = useCampaignPenetrationEnabled();
  return (
    <>
      <KeptBackSound />
      <RootNavigator onReady={traceNavigation}>{showsPopupsInside && <Popup />}</RootNavigator>
      {!showsPopupsInside && <Popup />}
      <PrinterQueue />
      <Service />
      <AppStateListener />
      <FirstTimeToolTip title={t('order.newOrderTooltip')} />
      <NotificationHandler onCloseUpdateNotice={() => dispatch(actionsAppReady.setUpdateAppToast(false))} />
      <CustomAlert />
      <ErrorPopup />
      <SpinnerOverlay />
      <Toast />
      <ToastMessage />
      <MqttForeground />
      <RemoteConfigListener />
      {isSandbox && (
        <Suspense>
          <DeveloperTools />
        </Suspense>
      )}
    </>
  );
}
