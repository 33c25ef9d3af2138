import {goBack} from '@/base/navigate';
import {site} from '@/config/sites';
import {openOutside} from '@/ui/alertIfDeviceFails';

type Request = {url: string; canGoBack: boolean};

/** Pictures and forms are better off in the browser. */
const opensOutside = (url: string) => url.includes('https://img') || url.startsWith(site('forms'));

/** Web views write an address in their own way. */
const isSame = (one: string, other: string) =>
  one === other || (URL.canParse(one) && URL.canParse(other) && new URL(one).href === new URL(other).href);

/** Whether a web page may go on to the address. With `onLoadNewUrl` it stays where it started, and that takes the rest. */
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
