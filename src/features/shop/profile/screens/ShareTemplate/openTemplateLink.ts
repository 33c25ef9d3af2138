import {navigate, openLinkedRoute} from '@/base/navigate';
import {parseUrlWithNumbersBooleans} from '@/base/url';
import {openGpSelfSignUp} from '@/shared/shop/openGpSelfSignUp';

import {trackViewGpDetail} from '../../share/shareTracker';

const SCHEME = 'dpq://';

/** Opens the page that unlocks a template: a screen of the app or a web page. */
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
    // Tells the sign-up for tracking where it was opened.
    openGpSelfSignUp('shareTemplate');
  } else {
    openLinkedRoute(page, query);
  }
}
