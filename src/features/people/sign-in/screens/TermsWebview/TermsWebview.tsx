import * as v from '@badrap/valita';

import {DEFAULT_TNC_WEBVIEW_HEIGHT} from '@/base/constants/limits';
import {numeric, read} from '@/base/shape';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {DocumentPage} from '@/shared/web-page/DocumentPage';
import {onShouldStartLoadWithRequest} from '@/shared/web-page/onShouldStartLoadWithRequest';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {actionsTermCondition} from '../../operations/termCondition';

type Props = {
  /** Called with links that the user presses. Without it, they open in this view. */
  onLoadNewUrl?: (url: string) => void;
  /** Called with the height of the page's content. */
  setWebViewHeight?: (height: number) => void;
  scrollEnabled?: boolean;
  /** Called with true when the text shows, and with false when it is gone. */
  onShown?: (isShown: boolean) => void;
};

/**
 * Reports the full height of the page: the greatest of these values. Which one it is differs by page. Some web views
 * need a value at the end of a script (`true`).
 */
const measureScript = `setTimeout(function () {
  var body = document.body, root = document.documentElement;
  var height = Math.max(body.scrollHeight, body.offsetHeight, root.clientHeight, root.scrollHeight, root.offsetHeight);
  window.ReactNativeWebView.postMessage(JSON.stringify({height: height}));
}, 100);
true;`;

const HeightMessage = v.object({height: numeric().assert(height => height > 0)});

/** Returns the page's height. If it is missing, returns a height that is enough for the whole text. */
export function heightIn(message: string): number {
  try {
    return read(HeightMessage, JSON.parse(message)).height;
  } catch {
    return DEFAULT_TNC_WEBVIEW_HEIGHT;
  }
}

/** The terms of use. A screen of the settings, and also a part of the `TermsCondition` screen. */
export default function TermsWebview({onLoadNewUrl, setWebViewHeight, scrollEnabled = true, onShown}: Props) {
  const dispatch = useAppDispatch();
  const url = useAppSelector(state => state.termsCondition.value?.latestConsent?.link);
  // The address is loaded at the sign-in, but this may have failed.
  const [load, , isLoading] = useLoad(async () => {
    if (!url) await dispatch(actionsTermCondition.update());
  });
  if (!url) return <WaitingPage hasFailed={!isLoading} retry={load} />;
  return (
    <CustomSafeAreaView isWebview style={{backgroundColor: Gray.white}}>
      <DocumentPage
        mayLoad={request => onShouldStartLoadWithRequest(request, url, onLoadNewUrl)}
        onMessage={message => setWebViewHeight?.(heightIn(message))}
        onShown={onShown}
        script={measureScript}
        scrollEnabled={scrollEnabled}
        testID="terms_page"
        title={t('settings.termsCondition.title')}
        url={url}
      />
    </CustomSafeAreaView>
  );
}
