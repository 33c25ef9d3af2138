/*
 * Shows the web page whose address is in the config, and waits for its message that the flow is
 * done. The message adds a notice, turns on its display and reloads the state of the contract.
 */
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';

import {actionsPosContract} from '../../operations/posContract';

/** The web page where a shop signs the terms of its point-of-sale system. */
export default function POSContract() {
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosContractUrl) ?? '';

  // Doesn't navigate, so the user stays on the web page while the reload runs.
  const handleSigned = () => {
    dispatch(actionsNotification.addSignedContractNotification());
    dispatch(actionsNotification.setShowSignedContractNotification(true));
    dispatch(reloadWithRetry(({businessInformation: {publicId}}) => actionsPosContract.getPosContract(publicId)));
  };
  return (
    <OMXWebview onMessage={message => isFlowDone(message) && handleSigned()} testID="webview_posContract" url={url} />
  );
}
