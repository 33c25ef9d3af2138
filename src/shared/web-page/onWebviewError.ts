/*
 * Turns a page's error into one JSON text, passes it through `maskToken`, and gives the result to
 * event tracking and the user log. Also notifies Sentry.
 */
import {customTrackEvent, EVENT_ACTION, trackSentryWebViewError} from '@/base/tracking';
import {maskToken} from '@/base/url';
import {userLog} from '@/base/userLog';
import type {PageError} from '@/device/webPage/types';

export function onWebviewError(error: PageError) {
  const text = maskToken(JSON.stringify(error));
  customTrackEvent({ec: 'webviewError', ea: EVENT_ACTION.impress, c: {error: text}});
  userLog.record('webviewError', text);
  trackSentryWebViewError({nativeEvent: error});
}
