import {fireAndForget} from '@/base/fireAndForget';
import {actionsNotification} from '@/shared/alerts/operations/notification';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {actionsPosContract} from '../../operations/posContract';

/** Where a shop signs the terms of its point-of-sale system. */
export default function POSContract() {
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosContractUrl) ?? '';
  const publicId = useRestaurantPublicId();

  const thank = () => {
    dispatch(actionsNotification.addSignedContractNotification());
    dispatch(actionsNotification.setShowSignedContractNotification(true));
    if (publicId) fireAndForget(dispatch(actionsPosContract.getPosContract(publicId)));
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && thank()} testID="webview_posContract" url={url} />;
}
