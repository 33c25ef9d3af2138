/*
 * Dispatches an alert with two buttons whose texts depend on the page's status, and tracks which
 * one the user presses. `onAccept` runs only from the second button. Cancelling is merely tracked.
 */
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {getStore} from '@/store/current';
import {actionsAlert} from '@/store/operations/alert';

import {CLOSE_WEBVIEW_STATUS} from './messages';

/** Says what the user would lose. */
function getTexts(status: string): [title: string, message?: string] {
  switch (status) {
    case CLOSE_WEBVIEW_STATUS.DOWNLOAD:
      return [t('webview.closeWebView.downloadTitle'), t('webview.closeWebView.downloadDescription')];
    case CLOSE_WEBVIEW_STATUS.CHANGE:
      return [t('webview.closeWebView.changeTitle'), t('webview.closeWebView.changeDescription')];
    // `DEFAULT` and any unknown status end here, with a title but no message.
    default:
      return [t('webview.closeWebView.default')];
  }
}

const track = (ec: string, ea: string) => customTrackEvent({ec, ea, el: 'closePopup'});

/** Asks before a page closes, or before a step back in it. `status`: the page's `CLOSE_WEBVIEW_STATUS`. */
export function alertCloseWebview(status: string, onAccept: () => void, isBack = false) {
  if (status === CLOSE_WEBVIEW_STATUS.DOWNLOAD) track('closePopupDownload', EVENT_ACTION.impress);
  // Without a description, the alert gets an empty text as its message, not undefined.
  const [title, message = ''] = getTexts(status);
  getStore().dispatch(
    actionsAlert.setCustomAlert(title, message, [
      {text: t('webview.button.cancel'), onPress: () => track('cancelButton', EVENT_ACTION.click)},
      {
        text: isBack ? t('webview.button.back') : t('webview.button.close'),
        // With `isBack`, only the label differs: the press is still tracked as `closeButton`.
        onPress: () => {
          track('closeButton', EVENT_ACTION.click);
          onAccept();
        },
      },
    ]),
  );
}
