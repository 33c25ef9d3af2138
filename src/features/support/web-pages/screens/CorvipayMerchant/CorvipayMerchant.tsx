/*
 * Opens the configured merchant site, or one page of it that the route names, with screenshot
 * protection and permission requests controlled by separate flags.
 */
import type {Screen} from '@/base/screen';
import {useCorvipayMerchantSecureScreenEnabled, useFeatureFlagEnabled} from '@/config/flags';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useSecureScreen} from '@/ui/useSecureScreen';

import {useWalletDevicePermissions} from '../../useWalletDevicePermissions';

/** The partner's site for shops that take its wallet. */
const CorvipayMerchant: Screen<{page?: string} | undefined> = ({route: {params}}) => {
  const site = useAppSelector(({config}) => config.value?.omxConfig.corvipayMerchantWebUrl) ?? '';
  // This flag turns the request off, so it is negated below: permissions are requested unless the
  // flag is on.
  const isPermissionRequestOff = useFeatureFlagEnabled(
    'dpq.omx-app.corvipay-remove-request-permission.allowed-version',
  );
  const forbidsScreenshots = useCorvipayMerchantSecureScreenEnabled();
  useSecureScreen(forbidsScreenshots);
  useWalletDevicePermissions('corvipayMerchant', !isPermissionRequestOff);
  // Drops a leading slash, because the address below adds one: "/orders" and "orders" both give
  // `${site}/orders`. Without a page, the site itself opens.
  const page = String(params?.page ?? '').replace(/^\//, '');
  return (
    <OMXWebview
      testID="corvipayMerchantWebview"
      url={site && page ? `${site}/${page}` : site}
      webviewProps={{allowsInlineMediaPlayback: true}}
    />
  );
};

export default CorvipayMerchant;
