import type {Screen} from '@/base/screen';
import {useFeatureFlagEnabled} from '@/config/flags';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';

/** Where shops buy what they need. */
const Marketplace: Screen = () => {
  const url = useAppSelector(({config}) => config.value?.omxConfig.marketplaceUrl) ?? '';
  const makesRoomForKeyboard = useFeatureFlagEnabled('dpq.omx-app.keyboard-avoiding-view-marketplace.allowed-version');
  const isUncached = useFeatureFlagEnabled('dpq.omx-app.disable-marketplace-webview-cache.allowed-version');
  return (
    <OMXWebview
      testID="marketplace_webview"
      url={url}
      // The platform switches the cache off only together with the room for the keyboard, which is always there by now.
      webviewProps={makesRoomForKeyboard && isUncached ? {cacheEnabled: false} : undefined}
    />
  );
};

export default Marketplace;
