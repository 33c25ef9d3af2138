import {fireAndForget} from '@/base/fireAndForget';
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useRestaurantPublicId} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {actionsPosSubscription} from '../../operations/posSubscription';

/** Where a shop changes to another program for its point-of-sale system. */
export default function POSSubscriptionChangeSwPackage() {
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionChangeSwPackageUrl) ?? '';
  const publicId = useRestaurantPublicId();

  const reload = () => {
    if (publicId) fireAndForget(dispatch(actionsPosSubscription.getPosSubscriptionRegistration(publicId)));
  };
  return <OMXWebview onMessage={message => isFlowDone(message) && reload()} testID="webview_posPackage" url={url} />;
}
