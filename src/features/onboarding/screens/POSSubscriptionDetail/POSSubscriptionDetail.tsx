import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {onWebviewError} from '@/shared/web-page/onWebviewError';
import {useAppSelector} from '@/store/hooks';

import type {PosRegistration} from '../../state/posSubscription';

/** The address carries the owner's name, phone and address to the page: nobody else gets to know them. */
const webviewProps: Parameters<typeof OMXWebview>[0]['webviewProps'] = {
  onError: ({url, ...error}) => onWebviewError({...error, url: url.replace(/\?.*/s, '')}),
};

/** The packages of its point-of-sale system that a shop has ordered. */
const POSSubscriptionDetail: Screen<{posPackage?: PosRegistration} | undefined> = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionDetailUrl) ?? '';
  return <OMXWebview testID="posSubscriptionDetail" url={url} webviewProps={webviewProps} />;
};

export default POSSubscriptionDetail;
