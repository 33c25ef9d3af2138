import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** A link may bring any text: behind the site's address only a path stays on the site. */
const asPath = (path: unknown) => (typeof path === 'string' && path.startsWith('/') ? path : '');

/** What the shop owes and is owed. */
const Finance: Screen<{path?: string} | undefined> = ({route: {params}}) => {
  const financeUrl = useAppSelector(state => state.config.value?.omxConfig.financeUrl);
  return <OMXWebview testID="webview_finance" url={financeUrl ? financeUrl + asPath(params?.path) : ''} />;
};

export default Finance;
