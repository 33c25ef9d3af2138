import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** Deep links can pass any text. Only a path, which begins with a slash, stays on the site. */
const asPath = (path: unknown) => (typeof path === 'string' && path.startsWith('/') ? path : '');

/** The shop's finances, such as its debts to the platform. */
const Finance: Screen<{path?: string} | undefined> = ({route: {params}}) => {
  const financeUrl = useAppSelector(state => state.config.value?.omxConfig.financeUrl);
  return <OMXWebview testID="webview_finance" url={financeUrl ? financeUrl + asPath(params?.path) : ''} />;
};

export default Finance;
