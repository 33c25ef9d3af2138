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

const FIRST_MESSAGE_TIMEOUT_MS = 10_000;

type NewContract = {
  /** The id of the shop. */
  id?: number;
  url: string;
  isAcceptanceDue: boolean;
  isMandatory: boolean;
  isChain: boolean;
  hasOtherShops: boolean;
};

/** Returns the contract to accept, and its shop. Read once, so that the page keeps its shop. */
function readNewContract(): NewContract {
  const state = getStore().getState();
  const site = state.config.value?.omxConfig.gpConsentUrl;
  const id = state.restaurant.value?.id;
  const {show_banner: isAcceptanceDue, force_show_banner: isMandatory} = state.ePayment.value.gpContractVersion ?? {};
  return {
    id,
    url: site && id ? `${site}?restaurantId=${id}` : '',
    isAcceptanceDue: Boolean(isAcceptanceDue),
    isMandatory: Boolean(isMandatory),
    isChain: businessSelectors.isChain(state),
    hasOtherShops: selectHasOtherShops(state),
  };
}

/** `isNewFlow`: a feature flag for the contract's newer form. `hasFailed`: the page hasn't loaded. */
type Flow = {isNewFlow: boolean; isBackHidden: boolean; hasFailed: boolean};

/**
 * Returns how the user can leave without accepting the contract.
 * - `isLocked`: the user has to stay.
 * - `arrowKeepsShop`: after a press on the back arrow, the app goes on managing the shop.
 */
function findWaysOut(
  {isMandatory, isAcceptanceDue, isChain, hasOtherShops}: NewContract,
  {isNewFlow, isBackHidden, hasFailed}: Flow,
) {
  // If the page doesn't load, nobody can accept the contract. Then let the user leave, to get to the orders.
  if (hasFailed) return {isLocked: false, hasBackArrow: true, arrowKeepsShop: true};

  const isLocked = isMandatory && !hasOtherShops;
  // In the new flow, a feature flag decides whether users can go back before they accept, and they keep the shop.
  if (isNewFlow) return {isLocked, hasBackArrow: !(isBackHidden && isAcceptanceDue), arrowKeepsShop: true};
  return {isLocked, hasBackArrow: !isMandatory || isChain, arrowKeepsShop: false};
}

/** Shows the new version of a shop's contract on the commission (GP), for the user to read and accept. */
export default function GPContractVersion() {
  const dispatch = useAppDispatch();
  const [contract] = useState(readNewContract);
  const {id, url, isAcceptanceDue, isMandatory, hasOtherShops} = contract;
  const isNewFlow = useGPContractNovateEnabled();
  const isBackHidden = useGPContractBackHiddenEnabled();
  const [hasFailed, setHasFailed] = useState(!url);
  const [hasSentMessage, setHasSentMessage] = useState(false);
  const {isLocked, hasBackArrow, arrowKeepsShop} = findWaysOut(contract, {isNewFlow, isBackHidden, hasFailed});
  /** True if the app goes on managing the shop after the page has closed. */
  const keepsShop = useRef(false);
  const allowLeaving = usePreventLeaving(isLocked, {allowsForward: true});
  const leave = useLeaveScreen();
  useBackLeavesApp();

  const leaveAndKeepShop = () => {
    keepsShop.current = true;
    allowLeaving();
    leave();
  };
  const isAcceptedElsewhere = async () => {
    if (!isAcceptanceDue) return false;
    const version = await dispatch(actionsEpayment.loadContractVersionWithoutPopup());
    return Boolean(version && !version.show_banner);
  };
  useLeaveWhenOver(isAcceptedElsewhere, leaveAndKeepShop);
  useEffect(() => {
    if (hasFailed) dispatch(eventEPayment.setContractPageFailedAt(Date.now()));
  }, [dispatch, hasFailed]);
  // Browsers don't report error pages. So if the page sends no message in time, it counts as failed.
  useEffect(() => {
    if (facts.os !== 'web' || hasSentMessage) return undefined;
    const timer = setTimeout(() => setHasFailed(true), FIRST_MESSAGE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [hasSentMessage]);

  // A user with other shops can leave a mandatory contract without accepting it, but can't manage this shop then.
  useEffect(
    () => () => {
      const isManaged = getStore().getState().restaurant.value?.id === id;
      const isPutOff = isMandatory && !keepsShop.current;
      if (isPutOff && hasOtherShops && isManaged) dispatch(actionsRestaurant.reset());
    },
    [dispatch, id, isMandatory, hasOtherShops],
  );

  const pressArrow = arrowKeepsShop ? leaveAndKeepShop : leave;
  const finish = () => {
    leaveAndKeepShop();
    // Loads the state of the contract again. Otherwise the app would ask the user to accept it once more.
    dispatch(reloadWithRetry(actionsEpayment.loadContractVersionWithoutPopup));
  };
  return (
    <OMXWebview
      onMessage={message => {
        setHasSentMessage(true);
        if (isFlowDone(message)) finish();
      }}
      testID="webview_gpContractVersion"
      url={url}
      onPressArrow={hasBackArrow ? pressArrow : null}
      webviewProps={{
        onError: error => {
          onWebviewError(error);
          setHasFailed(true);
        },
      }}
    />
  );
}
