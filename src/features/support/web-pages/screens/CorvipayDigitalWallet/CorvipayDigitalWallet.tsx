/*
 * Opens the configured sign-up address in `OMXWebview`, after setting up screenshot protection and
 * the device permissions for the wallet.
 */
import type {Screen} from '@/base/screen';
import {useCorvipayDigitalWalletEnabled} from '@/config/flags';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {useSecureScreen} from '@/ui/useSecureScreen';

import {useWalletDevicePermissions} from '../../useWalletDevicePermissions';

/** The page where a shop signs up for the partner's wallet. */
const CorvipayDigitalWallet: Screen = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.corvipayKymUrl) ?? '';
  // The flag decides only about screenshots. The page opens either way.
  const forbidsScreenshots = useCorvipayDigitalWalletEnabled();
  useSecureScreen(forbidsScreenshots);
  useWalletDevicePermissions('digitalWallet');
  // Without inline playback, iOS plays videos in full screen.
  return <OMXWebview testID="digitalWalletWebview" url={url} webviewProps={{allowsInlineMediaPlayback: true}} />;
};

export default CorvipayDigitalWallet;
