import type {Screen} from '@/base/screen';
import {useFeatureFlagEnabled} from '@/config/flags';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** The web page on which shops buy supplies. */
const Marketplace: Screen = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.marketplaceUrl) ?? '';
  const isKeyboardFlagOn = useFeatureFlagEnabled('dpq.omx-app.keyboard-avoiding-view-marketplace.allowed-version');
  const isCacheFlagOn = useFeatureFlagEnabled('dpq.omx-app.disable-marketplace-webview-cache.allowed-version');
  return (
    <OMXWebview
      testID="marketplace_webview"
      url={url}
      // The keyboard flag has no other effect: the page always makes room for the keyboard.
      webviewProps={isKeyboardFlagOn && isCacheFlagOn ? {cacheEnabled: false} : undefined}
    />
  );
};

export default Marketplace;
