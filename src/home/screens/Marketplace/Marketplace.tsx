import type {Screen} from '@/base/screen';
import {useFeatureFlagEnabled} from '@/config/flags';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** The web page on which shops buy supplies. */
const Marketplace: Screen = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.marketplaceUrl) ?? '';
  const makesRoomForKeyboard = useFeatureFlagEnabled('dpq.omx-app.keyboard-avoiding-view-marketplace.allowed-version');
  const isUncached = useFeatureFlagEnabled('dpq.omx-app.disable-marketplace-webview-cache.allowed-version');
  return (
    <OMXWebview
      testID="marketplace_webview"
      url={url}
      // Both flags are needed. The first one has no other effect: the page always makes room for the keyboard.
      webviewProps={makesRoomForKeyboard && isUncached ? {cacheEnabled: false} : undefined}
    />
  );
};

export default Marketplace;
