import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {onWebviewError} from '@/shared/web-page/onWebviewError';
import {useAppSelector} from '@/store/hooks';

import type {PosRegistration} from '../../state/posSubscription';

type Params = {
  /**
   * The shop's order, with the owner's name, phone number and address. Not read here: `OMXWebview` adds all route
   * params to the page's URL.
   */
  posPackage?: PosRegistration;
};

/** Leaves the parameters of the URL out of error reports, since they hold the owner's personal data. */
const webviewProps: Parameters<typeof OMXWebview>[0]['webviewProps'] = {
  onError: ({url, ...error}) => onWebviewError({...error, url: url.replace(/\?.*/s, '')}),
};

/** The web page with the details of the shop's order for a point-of-sale system. */
const POSSubscriptionDetail: Screen<Params | undefined> = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionDetailUrl) ?? '';
  return <OMXWebview testID="posSubscriptionDetail" url={url} webviewProps={webviewProps} />;
};

export default POSSubscriptionDetail;
