import {useEffect, useRef, useState} from 'react';

import {useGPContractBackHiddenEnabled, useGPContractNovateEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {actionsEpayment} from '@/shared/finance/operations/epayment';
import {eventEPayment} from '@/shared/finance/state/ePayment';
import {selectHasOtherShops} from '@/shared/shop/useBranchManagementEnabled';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {onWebviewError} from '@/shared/web-page/onWebviewError';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';
import {useAppDispatch} from '@/store/hooks';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useBackLeavesApp} from '@/ui/useBackLeavesApp';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';

/** A page that can be read has said something to the app by then. */
const LONGEST_SILENCE = 10_000;

/** The question as it stood when the page opened: it stays that of its shop. */
function readQuestion() {
  const state = getStore().getState();
  const site = state.config.value?.omxConfig.gpConsentUrl;
  const id = state.restaurant.value?.id;
  const {show_banner: isAsked, force_show_banner: isMandatory} = state.ePayment.value.gpContractVersion ?? {};
  return {
    id,
    url: site && id ? `${site}?restaurantId=${id}` : '',
    isAsked,
    isMandatory,
    isChain: businessSelectors.isChain(state),
    hasOtherShops: selectHasOtherShops(state),
  };
}

/** Where a shop reads and accepts the new version of its contract on the platform's fees. */
export default function GPContractVersion() {
  const dispatch = useAppDispatch();
  const [{id, url, isAsked, isMandatory, isChain, hasOtherShops}] = useState(readQuestion);
  const isNovate = useGPContractNovateEnabled();
  const isBackHidden = useGPContractBackHiddenEnabled();
  // A page that can't be read can't be accepted: nobody is kept from the orders by it.
  const [hasFailed, setHasFailed] = useState(!url);
  const [hasSpoken, setHasSpoken] = useState(false);
  const isFree = useRef(false);
  const allowLeaving = usePreventLeaving(Boolean(isMandatory) && !hasOtherShops && !hasFailed, {letsOn: true});
  const leave = useLeaveScreen();
  useBackLeavesApp();

  const leaveFreely = () => {
    isFree.current = true;
    allowLeaving();
    leave();
  };
  useLeaveWhenOver(async () => {
    const version = isAsked && (await dispatch(actionsEpayment.loadGPContractVersion()));
    return Boolean(version && !version.show_banner);
  }, leaveFreely);
  useEffect(() => {
    if (hasFailed) dispatch(eventEPayment.setContractPageFailedAt(Date.now()));
  }, [dispatch, hasFailed]);
  // Browsers don't tell an error page from others: only the right one speaks.
  useEffect(() => {
    if (facts.os !== 'web' || hasSpoken) return undefined;
    const timer = setTimeout(() => setHasFailed(true), LONGEST_SILENCE);
    return () => clearTimeout(timer);
  }, [hasSpoken]);
  const isClosed = isNovate ? isBackHidden && isAsked : isMandatory && !isChain;
  const wayBack = isNovate || hasFailed ? leaveFreely : leave;

  // Who has other shops may put off what this one must accept, and go on with those.
  useEffect(
    () => () => {
      const isStillChosen = getStore().getState().restaurant.value?.id === id;
      if (isMandatory && hasOtherShops && isStillChosen && !isFree.current) dispatch(actionsRestaurant.reset());
    },
    [dispatch, id, isMandatory, hasOtherShops],
  );

  const finish = () => {
    leaveFreely();
    dispatch(reloadWithRetry(actionsEpayment.loadGPContractVersion));
  };
  return (
    <OMXWebview
      onMessage={message => {
        setHasSpoken(true);
        if (isFlowDone(message)) finish();
      }}
      testID="webview_gpContractVersion"
      url={url}
      wayBack={hasFailed || !isClosed ? wayBack : null}
      webviewProps={{
        onError: error => {
          onWebviewError(error);
          setHasFailed(true);
        },
      }}
    />
  );
}
