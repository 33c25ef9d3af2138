import {useEffect, useEffectEvent, useState} from 'react';

import type {Screen} from '@/base/screen';
import type {TrackingEvent} from '@/base/tracking';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {getStore} from '@/store/current';
import {AppPermission, alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {trackDeeplinkSignUpImpress, trackDeeplinkSignUpSuccess, trackWithData} from './signUpTracker';

type Params = {
  /** Sent to analytics once the shop has signed up. */
  trackEventRegisterSuccess?: TrackingEvent;
  /** The page that has opened the sign-up, for analytics. */
  source?: string;
  /** Names of analytics events, set by deep links. */
  deeplinkImpress?: string;
  deeplinkSuccess?: string;
  /** Other params are for the web page. */
  [other: string]: unknown;
};

/** Returns the page's address. The access token in it signs the user in. `OMXWebview` adds the route params. */
function signUpPage(): string {
  const state = getStore().getState();
  const site = state.config.value?.omxConfig.ePaymentContract;
  return site ? `${site}/landing#rtoken=${selectAccessToken(state) ?? ''}` : '';
}

/** The web page where a shop signs up for the platform's commission (GP) programme. */
const GPSelfSignUp: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // Set once: an address with a new token would reload the page, and the user's input would be lost.
  const [url] = useState(signUpPage);
  const leave = useLeaveScreen();
  useRequestDevicePermissions(AppPermission.Camera, alertMissingPermissions);

  const {deeplinkImpress, deeplinkSuccess, source, trackEventRegisterSuccess: successEvent} = params;
  const trackOpening = useEffectEvent(() => deeplinkImpress && trackDeeplinkSignUpImpress(deeplinkImpress));
  useEffect(() => void trackOpening(), []);

  const finish = () => {
    const {dispatch, getState} = getStore();
    const domain = getState().restaurant.value?.businessInformation.uiMode;
    const customData = {source: source || undefined, domain};
    if (successEvent) trackWithData(successEvent, customData);
    if (deeplinkSuccess) trackDeeplinkSignUpSuccess(deeplinkSuccess, customData);
    dispatch(actionsEpayment.reloadContracts());
    leave();
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && finish()} testID="webview_gpSelfSignup" url={url} />;
};

export default GPSelfSignUp;
