/*
 * Shows the sign-up form in a web view and waits for its success message. That message leads to
 * `finish`, which runs its steps once and then picks the next page: a signed-out user just leaves,
 * and a signed-in user gets a reload of the shops and goes back or on to the shops.
 */
import {useRef} from 'react';
import {execPromise} from '@/base/execPromise';

import {navigate, reset} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useUnmountCheck} from '@/base/useUnmountCheck';
import {selectAccessToken} from '@/services/api/state/apiToken';
import {SUCCESS} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRequestDevicePermissions} from '@/shared/web-page/useRequestDevicePermissions';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsChain} from '@/store/operations/chain';
import type {AppThunk} from '@/store/types';
import {alertMissingPermissions} from '@/ui/appPermission';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

type Params = {
  requestPermissions?: unknown;
  /** The page that opens after the sign-up: "back" or "home". */
  onSuccessNavigationType?: string;
};

/** Opens the list of shops, or the new shop if it is the user's only one. */
const openShops = (): AppThunk => (_dispatch, getState) => {
  // Read after the reload, so that the new shop counts. `reset` also drops the history, so the
  // back button doesn't return to the form.
  if (businessSelectors.isChain(getState())) reset({index: 0, routes: [{name: 'chainRestaurant'}]});
  else navigate('manageBranch');
};

/** The sign-up form for a new shop. */
const OMXSignUpWebview: Screen<Params | undefined> = ({route: {params = {}}}) => {
  // Only "back" is compared later, so any other text has the same effect as "home".
  const {requestPermissions, onSuccessNavigationType: pageAfter = 'back'} = params;
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.register) ?? '';
  const isSignedIn = useAppSelector(state => Boolean(selectAccessToken(state)));
  const leave = useLeaveScreen();
  const isDone = useRef(false);
  const isUnmounted = useUnmountCheck();

  useRequestDevicePermissions(requestPermissions, alertMissingPermissions);

  const finish = async () => {
    // The page may send its message more than once. A ref changes at once, without a render, so a
    // second message stops here even while the first still waits for the reload.
    if (isDone.current) return;
    isDone.current = true;
    customTrackEvent({ec: 'registrationCompleteNext', ea: EVENT_ACTION.click, el: 'registration'});
    if (!isSignedIn) {
      leave();
      return;
    }
    // Starts before the screen closes, so the list of shops is also renewed with "back", which
    // doesn't wait for the result.
    const shopsReload = execPromise(dispatch(actionsChain.update()));
    if (pageAfter === 'back') {
      leave();
      return;
    }
    await shopsReload;
    // The user may have closed the page meanwhile.
    if (!isUnmounted()) dispatch(openShops());
  };

  return <OMXWebview onMessage={message => message === SUCCESS && void finish()} testID="webview_register" url={url} />;
};

export default OMXSignUpWebview;
