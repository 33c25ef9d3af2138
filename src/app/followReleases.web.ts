import {fireAndForget} from '@/base/fireAndForget';
import {hasNewRelease} from '@/shared/appStore/newRelease';
import {reloadPage} from '@/ui/browserPage';

/**
 * Reloads the page if code fails to load because of a new release: the release has deleted the code of the old one, and
 * the open page couldn't show another screen. If only the network has failed, the importing code retries by itself.
 */
export function followReleases() {
  const reloadIfOutdated = async () => {
    if (await hasNewRelease()) reloadPage();
  };
  const onError = ({target}: Event) => {
    if (target instanceof HTMLScriptElement) fireAndForget(reloadIfOutdated());
  };
  // The error event of a script doesn't bubble, so listen in the capture phase.
  window.addEventListener('error', onError, true);
}
