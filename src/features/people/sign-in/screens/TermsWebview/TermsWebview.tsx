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
  /** Takes the links that the reader opens. */
  onLoadNewUrl?: (url: string) => void;
  /** Hears how long the page is. */
  setWebViewHeight?: (height: number) => void;
  scrollEnabled?: boolean;
  /** Hears whether there is something to read. */
  onShown?: (isShown: boolean) => void;
};

/** Pages report different parts of their length; the greatest is the whole. */
const measureScript = `setTimeout(function () {
  var body = document.body, root = document.documentElement;
  var height = Math.max(body.scrollHeight, body.offsetHeight, root.clientHeight, root.scrollHeight, root.offsetHeight);
  window.ReactNativeWebView.postMessage(JSON.stringify({height: height}));
}, 100);
true;`;

const HeightMessage = v.object({height: numeric().assert(height => height > 0)});

export function heightIn(message: string): number {
  try {
    return read(HeightMessage, JSON.parse(message)).height;
  } catch {
    return DEFAULT_TNC_WEBVIEW_HEIGHT;
  }
}

/** The terms of use: a screen of the settings, and a part of the question whether the user accepts them. */
export default function TermsWebview({onLoadNewUrl, setWebViewHeight, scrollEnabled = true, onShown}: Props) {
  const dispatch = useAppDispatch();
  const url = useAppSelector(state => state.termsCondition.value?.latestConsent?.link);
  // The sign-in has asked for the address, and may have got none.
  const [load, , isLoading] = useLoad(async () => {
    if (!url) await dispatch(actionsTermCondition.update());
  });
  if (!url) return <WaitingPage hasFailed retry={isLoading ? undefined : load} />;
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
