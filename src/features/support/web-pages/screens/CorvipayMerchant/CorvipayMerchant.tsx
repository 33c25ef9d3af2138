import type {Screen} from '@/base/screen';
import {useCorvipayMerchantSecureScreenEnabled, useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useSecureScreen} from '@/ui/useSecureScreen';

import {useWalletAccess} from '../../useWalletAccess';

/** The partner's site for shops that take its wallet. */
const CorvipayMerchant: Screen<{page?: string} | undefined> = ({route: {params}}) => {
  const site = useAppSelector(({config}) => config.value?.omxConfig.corvipayMerchantWebUrl) ?? '';
  const asksNothing = useFeatureFlagEnabled('dpq.omx-app.corvipay-remove-request-permission.allowed-version');
  useSecureScreen(useCorvipayMerchantSecureScreenEnabled());
  useWalletAccess(!asksNothing, {
    title: t('corvipayMerchant.permissionError.title'),
    message: t('corvipayMerchant.permissionError.message'),
    cancel: t('corvipayMerchant.permissionError.cancel'),
    setting: t('corvipayMerchant.permissionError.setting'),
  });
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
