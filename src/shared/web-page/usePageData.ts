import {type RefObject, useEffect, useEffectEvent, useMemo, useRef} from 'react';

import {isE2E} from '@/base/build';
import {userLog} from '@/base/userLog';
import {facts} from '@/device/facts';
import type {PageHandle} from '@/device/webPage/types';
import {GET_CONTEXT} from './messages';
import {buildPageBridgeScript, getApiValues, type PageContext, updateGetTokenWindowApi} from './pageBridge';

type Options = {
  context: PageContext;
  /** Runs before each injected script. */
  firstScript?: string;
  /** True for addresses of the platform's pages. Other pages get no data. */
  isAllowed: (url: string) => boolean;
  /** Sends the page a message. */
  post: (action: string, payload?: unknown) => void;
  shownUrl: RefObject<string>;
  view: RefObject<PageHandle | null>;
};

/**
 * Gives a page of the platform the data for `window.api`, and each new token of the session.
 * - `pageScript`: brings the data to pages on phones.
 * - `sendContext`: sends the data to a page in a browser, which has requested it.
 */
export function usePageData({context, firstScript, isAllowed, post, shownUrl, view}: Options) {
  const {token} = context;
  /**
   * The data that a page in a browser has requested. When the token changes, the page gets the same data with the new
   * token. `context` may be about another shop by then, but the page has to keep its shop.
   */
  const sentContext = useRef(context);
  const withFirstScript = (script: string) => (firstScript ? `${firstScript};${script}` : script);
  const pageScript = useMemo(() => buildPageBridgeScript(context), [context]);

  const logScript = useEffectEvent((text: string) => {
    if (isAllowed(shownUrl.current) && !isE2E()) userLog.record('webview', text);
  });
  useEffect(() => logScript('injectJavascript'), [pageScript]);

  const renewToken = useEffectEvent(() => {
    if (!isAllowed(shownUrl.current)) return;
    view.current?.run(withFirstScript(updateGetTokenWindowApi(token)), shownUrl.current);
    if (facts.os === 'web') post(GET_CONTEXT, getApiValues({...sentContext.current, token}));
    logScript('injectJavascript on use effect');
  });
  useEffect(() => renewToken(), [token]);

  const sendContext = () => {
    sentContext.current = context;
    post(GET_CONTEXT, getApiValues(context));
  };
  return {pageScript: withFirstScript(pageScript), sendContext};
}
