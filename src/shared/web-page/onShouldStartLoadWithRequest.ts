import {goBack} from '@/base/navigate';
import {siteUrl} from '@/config/sites';
import {openOutside} from '@/ui/alertIfDeviceFails';

type Request = {url: string; canGoBack: boolean};

const opensOutside = (url: string) => url.includes('https://img') || url.startsWith(siteUrl('forms'));

/** Web views may write an address differently, such as with a slash at the end. */
const isSame = (one: string, other: string) =>
  one === other || (URL.canParse(one) && URL.canParse(other) && new URL(one).href === new URL(other).href);

/**
 * Returns true if a web page may open an address. Otherwise handles the address itself:
 * - Opens pictures and forms in the browser. If the page can't go back, also closes its screen.
 * - With `onLoadNewUrl`, the page stays at `startUrl`, and the function gets all other addresses.
 */
export function onShouldStartLoadWithRequest(
  {url, canGoBack}: Request,
  startUrl?: string,
  onLoadNewUrl?: (url: string) => void,
): boolean {
  if (opensOutside(url)) {
    void openOutside(url);
    if (!canGoBack) goBack();
    return false;
  }
  if (!startUrl || !onLoadNewUrl || isSame(url, startUrl)) return true;
  onLoadNewUrl(url);
  return false;
}
