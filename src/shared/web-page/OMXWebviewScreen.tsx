/*
 * Shows the page at the route's `url` and decides when the user may leave it. The page reports its
 * state through `CLOSE` messages, which are kept in the ref `closeStatus`; presses on back and
 * close read it later to choose between leaving, going back and asking first. `BridgedPage`
 * supplies the header, the back key and the transport of messages, and calls the handlers given
 * here.
 */
import * as v from '@badrap/valita';
import {useRef} from 'react';
import {appEnvironment} from '@/base/build';
import {resetDeeplink, subscribeDeeplinkNavigation} from '@/base/deepLinks';
import {useUnleashToggle} from '@/config/flagHooks';
import type {RouteName} from '@/navigation/routeTypes';
import {type AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {alertCloseWebview} from './alertCloseWebview';
import {BridgedPage, type PageControls} from './BridgedPage';
import {commonMessageHandlers, createSignRequestHandler, withPayload} from './messageHandlers';
import {CLOSE_WEBVIEW_STATUS, DEEPLINK, MESSAGE} from './messages';
import {useRequestDevicePermissions} from './useRequestDevicePermissions';
import {isOnSite, useSitesWithDeviceAccess} from './useSitesWithDeviceAccess';

/**
 * Links may break these types at run time, hence `String()` around `url` and `title` below.
 */
type Params = {
  url: string;
  title?: string;
  /** The back arrow leaves the screen, and doesn't go back in the page. */
  forceBack?: boolean;
  headerRightShown?: boolean;
  requestPermissions?: AppPermission[];
  /** Closes the screen if the user refuses `requestPermissions`. */
  forceRequestPermission?: boolean;
};

type Props = {
  route: {params: Params};
  /** For screens that contain this one. Called with each text of a platform's page. */
  onMessage?: (text: string) => void;
};

const {DOWNLOAD, CHANGE, DEFAULT, FORCE_CLOSE} = CLOSE_WEBVIEW_STATUS;

const openScreen = (pageName: RouteName) => void subscribeDeeplinkNavigation({pageName});

/**
 * Takes the place of the common handler, so it has to call that one at the end; other targets
 * would open nothing otherwise.
 */
const openDeeplink = withPayload(v.string(), (target, reply) => {
  if (target === DEEPLINK.DINE_IN_SERVICE) openScreen('omxService');
  if (target === DEEPLINK.POS_SUBSCRIPTION_STATUS) openScreen('posSubscriptionStatus');
  return commonMessageHandlers[MESSAGE.DEEPLINK]?.(target, reply);
});

/** Shows any web page. Deep links can open it with any params. */
export default function OMXWebviewScreen({route: {params}, onMessage}: Props) {
  const {title = '', forceBack, headerRightShown = true, requestPermissions, forceRequestPermission} = params;
  useLeaveUnless(Boolean(params.url));
  const leave = useLeaveScreen();
  const allowsCustomButton = useUnleashToggle('dpq.omx-app.webview-header-custom-button.enabled');
  /** The page's `CLOSE_WEBVIEW_STATUS`. */
  const closeStatus = useRef('');

  const sitesWithDeviceAccess = useSitesWithDeviceAccess();
  // A link chooses both the address and the permissions. The check of the address keeps it from
  // requesting permissions for a site without device access.
  useRequestDevicePermissions(
    isOnSite(String(params.url ?? ''), sitesWithDeviceAccess) && requestPermissions,
    permissions => alertMissingPermissions(permissions, forceRequestPermission ? leave : undefined),
  );

  const stepBack = (page: PageControls) => {
    resetDeeplink();
    page.goBack();
  };
  const back = (page: PageControls) => {
    // Comes before the check for unsaved work, so leaving this way never asks.
    if (!page.canGoBack || forceBack) {
      resetDeeplink();
      leave();
      return;
    }
    const hasUnsavedWork = closeStatus.current === DOWNLOAD || closeStatus.current === CHANGE;
    if (!hasUnsavedWork) {
      stepBack(page);
      return;
    }
    const accept = () => {
      // Set before going back, or the next press would ask again about work the user has already
      // given up.
      closeStatus.current = DEFAULT;
      stepBack(page);
    };
    alertCloseWebview(closeStatus.current, accept, true);
  };

  return (
    <BridgedPage
      allowsCustomButton={allowsCustomButton}
      hasCloseButton={headerRightShown}
      onBack={back}
      onClose={() => {
        resetDeeplink();
        // Asks whatever the status is; the status only selects the text.
        alertCloseWebview(closeStatus.current, leave);
      }}
      onText={onMessage}
      messageHandlers={() => ({
        [MESSAGE.CLOSE]: withPayload(v.object({status: v.string()}), ({status}) => {
          // Other statuses are stored as they come, and wait for the next press.
          if (status === FORCE_CLOSE) leave();
          else closeStatus.current = status;
        }),
        [MESSAGE.DEEPLINK]: openDeeplink,
        [MESSAGE.REQUEST_ARTISEL_TOKEN]: createSignRequestHandler(false),
      })}
      testID="omxWebview"
      title={String(title)}
      url={String(params.url ?? '')}
      webviewProps={{webviewDebuggingEnabled: appEnvironment !== 'prod'}}
    />
  );
}
