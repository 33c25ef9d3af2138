/*
 * Joins the configured page, the params of the route and the current language into one address,
 * and hands it to the shared web screen in the form of a route.
 */
import {useMemo} from 'react';
import type {Screen} from '@/base/screen';
import {buildUrlWithParams, type Query} from '@/base/url';
import {currentLocale} from '@/i18n/i18n';
import OMXWebviewScreen from '@/shared/web-page/OMXWebviewScreen';
import {useAppSelector} from '@/store/hooks';

/** The web page that describes the platform's point-of-sale system, and takes orders for it. */
const POSSubscription: Screen<Query | undefined> = ({route: {params}}) => {
  const page = useAppSelector(({config}) => config.value?.omxConfig.webviewPosSubscriptionUrl);
  // Memoized, so that a render with the same page and params passes on the same route object.
  const webviewRoute = useMemo(
    () => ({params: {title: '', url: page ? buildUrlWithParams(page, {...params}, currentLocale()) : ''}}),
    [page, params],
  );
  return <OMXWebviewScreen route={webviewRoute} />;
};

export default POSSubscription;
