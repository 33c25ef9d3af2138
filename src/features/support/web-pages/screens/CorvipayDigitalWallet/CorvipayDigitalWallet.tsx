import type {Screen} from '@/base/screen';
import {useCorvipayDigitalWalletEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useSecureScreen} from '@/ui/useSecureScreen';

import {useWalletAccess} from '../../useWalletAccess';

/** Where a shop signs up for the partner's wallet. */
const CorvipayDigitalWallet: Screen = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.corvipayKymUrl) ?? '';
  useSecureScreen(useCorvipayDigitalWalletEnabled());
  useWalletAccess(true, {
    title: t('digitalWallet.permissionError.title'),
    message: t('digitalWallet.permissionError.message'),
    cancel: t('digitalWallet.permissionError.cancel'),
    setting: t('digitalWallet.permissionError.setting'),
  });
  return <OMXWebview testID="digitalWalletWebview" url={url} webviewProps={{allowsInlineMediaPlayback: true}} />;
};

export default CorvipayDigitalWallet;
