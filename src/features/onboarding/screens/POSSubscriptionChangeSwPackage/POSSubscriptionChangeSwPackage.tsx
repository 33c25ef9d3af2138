/*
 * Shows the web page whose address is in the config, and reloads the shop's order when the page
 * sends the message that the flow is done. Nothing here navigates, so the page stays open.
 */
import {isFlowDone} from '@/shared/web-page/messages';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {reloadWithRetry} from '@/store/operations/reloadWithRetry';

import {actionsPosSubscription} from '../../operations/posSubscription';

/** The web page where a shop changes the software ("Sw") package of its point-of-sale system. */
export default function POSSubscriptionChangeSwPackage() {
  const dispatch = useAppDispatch();
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionChangeSwPackageUrl) ?? '';

  // Gets `publicId` from `reloadWithRetry`, so the component needn't select the shop itself.
  const reload = () =>
    dispatch(
      reloadWithRetry(({businessInformation: {publicId}}) =>
        actionsPosSubscription.getPosSubscriptionRegistration(publicId),
      ),
    );
  return <OMXWebview onMessage={message => isFlowDone(message) && reload()} testID="webview_posPackage" url={url} />;
}
