import {useEffect, useEffectEvent, useState} from 'react';

import type {Screen} from '@/base/screen';
import {customTrackEvent, type TrackingEvent} from '@/base/tracking';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {getStore} from '@/store/current';
import {AppPermission, tellNoAccess} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

import {trackDeeplinkSignUpImpress, trackDeeplinkSignUpSuccess} from './signUpTracker';

type Params = {
  /** Reported once the shop has signed up. */
  trackEventRegisterSuccess?: TrackingEvent;
  /** Where the user came from. */
  source?: string;
  /** Links name the events that are reported of them. */
  deeplinkImpress?: string;
  deeplinkSuccess?: string;
  /** The rest is for the page. */
  [other: string]: unknown;
};

/** The page signs itself in by the session's token. What it needs of the route is added by the frame around it. */
function signUpPage(): string {
  const state = getStore().getState();
  const site = state.config.value?.omxConfig.ePaymentContract;
  return site ? `${site}/landing#rtoken=${selectAccessToken(state) ?? ''}` : '';
}

/** Where a shop joins the platform's commission programme. */
const GPSelfSignUp: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // Written once: the page gets newer tokens without beginning anew under the user's hands.
  const [url] = useState(signUpPage);
  const leave = useLeaveScreen();
  useRequestDevicePermissions(AppPermission.Camera, tellNoAccess);

  const {deeplinkImpress, deeplinkSuccess, source, trackEventRegisterSuccess} = params;
  const trackOpening = useEffectEvent(() => deeplinkImpress && trackDeeplinkSignUpImpress(deeplinkImpress));
  useEffect(() => void trackOpening(), []);

  const finish = () => {
    const {dispatch, getState} = getStore();
    const domain = getState().restaurant.value?.businessInformation.uiMode;
    const c = {source: source || undefined, domain};
    if (trackEventRegisterSuccess) customTrackEvent({...trackEventRegisterSuccess, c}, c);
    if (deeplinkSuccess) trackDeeplinkSignUpSuccess(deeplinkSuccess, c);
    dispatch(actionsEpayment.showSigned());
    leave();
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && finish()} testID="webview_gpSelfSignup" url={url} />;
};

export default GPSelfSignUp;
