import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {onWebviewError} from '@/shared/web-page/onWebviewError';
import {useAppSelector} from '@/store/hooks';

import type {PosRegistration} from '../../state/posSubscription';

/**
 * `OMXWebview` adds the route params to the URL: the owner's name, phone number and address. Error reports get the URL
 * without them.
 */
const webviewProps: Parameters<typeof OMXWebview>[0]['webviewProps'] = {
  onError: ({url, ...error}) => onWebviewError({...error, url: url.replace(/\?.*/s, '')}),
};

/** The web page with the details of the shop's order for a point-of-sale system. */
const POSSubscriptionDetail: Screen<{posPackage?: PosRegistration} | undefined> = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionDetailUrl) ?? '';
  return <OMXWebview testID="posSubscriptionDetail" url={url} webviewProps={webviewProps} />;
};

export default POSSubscriptionDetail;
