import {navigate, openLinkedRoute} from '@/base/navigate';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';

import {trackViewGpDetail} from '../../share/shareTracker';

const SCHEME = 'dpq://';

/** Opens the link of a locked template, which leads to the page that unlocks it: a screen of the app or a web page. */
export function openTemplateLink(link?: string | null) {
  if (!link) return;
  if (!link.startsWith(SCHEME)) return navigate('omxWebview', {url: link});
  let decoded: string;
  try {
    decoded = decodeURIComponent(link);
  } catch {
    return;
  }
  const {url, query} = parseUrlWithNumbersBooleans(decoded);
  const page = url.slice(SCHEME.length);
  if (page === 'gpSelfSignUp') {
    trackViewGpDetail();
    openGpSelfSignUp('shareTemplate');
  } else {
    openLinkedRoute(page, query);
  }
}
