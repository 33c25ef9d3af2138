import * as v from '@badrap/valita';
import {useRef} from 'react';
import {appEnvironment} from '@/base/build';
import {resetDeeplink, subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {useUnleashToggle} from '@/config/flagHooks';
import type {RouteName} from '@/navigation/routeTypes';
import {type AppPermission, tellNoAccess} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {alertCloseWebview} from './alertCloseWebview';
import {BridgedPage, type Page} from './BridgedPage';
import {commonMessageHandlers, createSignRequestHandler, withPayload} from './messageHandlers';
import {CLOSE_WEBVIEW_STATUS, DEEPLINK, MESSAGE} from './messages';
import {useRequestDevicePermissions} from './useRequestDevicePermissions';
import {isOnSite, useSitesWithDeviceAccess} from './useSitesWithDeviceAccess';

type Params = {
  url: string;
  title?: string;
  /** Back always leaves the screen. */
  forceBack?: boolean;
  headerRightShown?: boolean;
  requestPermissions?: AppPermission[];
  /** Without these permissions the page is of no use. */
  forceRequestPermission?: boolean;
};

type Props = {
  route: {params: Params};
  /** For a screen that shows this one inside itself: hears each text of the platform's pages. */
  onMessage?: (text: string) => void;
};

const {DOWNLOAD, CHANGE, DEFAULT, FORCE_CLOSE} = CLOSE_WEBVIEW_STATUS;

const openPlace = withPayload(v.string(), (place, answer) => {
  if (place === DEEPLINK.DINE_IN_SERVICE)
    void subscribeDeeplinkNavigation({pageName: 'omxService' satisfies RouteName});
  if (place === DEEPLINK.POS_SUBSCRIPTION_STATUS)
    void subscribeDeeplinkNavigation({pageName: 'posSubscriptionStatus' satisfies RouteName});
  return commonMessageHandlers[MESSAGE.DEEPLINK]?.(place, answer);
});

/** Any web page, the platform's or somebody else's, as a screen of its own. A link may bring any parameters, or none. */
export default function OMXWebviewScreen({route: {params}, onMessage}: Props) {
  const {title = '', forceBack, headerRightShown = true, requestPermissions, forceRequestPermission} = params;
  useLeaveUnless(Boolean(params.url));
  const leave = useLeaveScreen();
  const allowsCustomButton = useUnleashToggle('dpq.omx-app.webview-header-custom-button.enabled');
  /** What the page is doing, as far as it matters for leaving it. */
  const status = useRef('');

  const sitesWithDeviceAccess = useSitesWithDeviceAccess();
  useRequestDevicePermissions(isOnSite(String(params.url ?? ''), sitesWithDeviceAccess) && requestPermissions, asked =>
    tellNoAccess(asked, forceRequestPermission ? leave : undefined),
  );

  const stepBack = (page: Page) => {
    resetDeeplink();
    page.goBack();
  };
  const back = (page: Page) => {
    if (!page.canGoBack || forceBack) {
      resetDeeplink();
      leave();
    } else if (status.current === DOWNLOAD || status.current === CHANGE) {
      const accept = () => {
        status.current = DEFAULT;
        stepBack(page);
      };
      alertCloseWebview(status.current, accept, true);
    } else stepBack(page);
  };

  return (
    <BridgedPage
      allowsCustomButton={allowsCustomButton}
      hasCloseButton={headerRightShown}
      onBack={back}
      onClose={() => {
        resetDeeplink();
        alertCloseWebview(status.current, leave);
      }}
      onText={onMessage}
      reactions={() => ({
        [MESSAGE.CLOSE]: withPayload(v.object({status: v.string()}), ({status: next}) => {
          if (next === FORCE_CLOSE) leave();
          else status.current = next;
        }),
        [MESSAGE.DEEPLINK]: openPlace,
        [MESSAGE.REQUEST_ARTISEL_TOKEN]: createSignRequestHandler(false),
      })}
      testID="omxWebview"
      title={String(title)}
      url={String(params.url ?? '')}
      webviewProps={{webviewDebuggingEnabled: appEnvironment !== 'prod'}}
    />
  );
}
