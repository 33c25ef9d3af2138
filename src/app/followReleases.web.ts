import {execPromise} from '@/base/execPromise';

/**
 * A new release takes the code of the one before it away. A page that stood open meanwhile could never open another
 * screen: it begins anew when it misses some. What only failed to come on a bad line is asked for again by its own user.
 */
export function followReleases() {
  const ownScripts = Array.from(document.scripts, script => script.getAttribute('src') ?? '');
  const look = async () => {
    const response = await fetch(window.location.href, {cache: 'no-cache'});
    const page = await response.text();
    if (response.ok && !ownScripts.every(script => page.includes(script))) window.location.reload();
  };
  const onError = ({target}: Event) => {
    if (target instanceof HTMLScriptElement) void execPromise(look());
  };
  // A script's failure is only heard on its way down.
  window.addEventListener('error', onError, true);
}
