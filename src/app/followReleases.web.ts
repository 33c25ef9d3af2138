import {fireAndForget} from '@/base/fireAndForget';
import {hasNewRelease} from '@/shared/appStore/newRelease';
import {reloadPage} from '@/ui/browserPage';

/**
 * A new release takes the code of the one before it away. A page that stood open meanwhile could never open another
 * screen: it begins anew when it misses some. What only failed to come on a bad line is asked for again by its own user.
 */
export function followReleases() {
  const reloadIfOutdated = async () => {
    if (await hasNewRelease()) reloadPage();
  };
  const onError = ({target}: Event) => {
    if (target instanceof HTMLScriptElement) fireAndForget(reloadIfOutdated());
  };
  // A script's failure is only heard on its way down.
  window.addEventListener('error', onError, true);
}
