import {reloadPage} from '@/ui/browserPage';

/**
 * Returns the addresses of the main scripts, which change with each release. Scripts in the head don't count: the app
 * adds them while it runs, so the server's page lacks them. Scripts of other sites, with a full address, don't count
 * either.
 */
const getMainScripts = () =>
  Array.from(document.querySelectorAll('body script[src^="/"]'), script => script.getAttribute('src') ?? '');

/** True if the site has another release than this page. */
export async function hasNewRelease(): Promise<boolean> {
  const response = await fetch(window.location.href, {cache: 'no-cache'});
  const newestPage = await response.text();
  return response.ok && !getMainScripts().every(script => newestPage.includes(script));
}

const RELOADED_RELEASE_KEY = 'begunAnewFrom';

/**
 * Reloads the page, but only once for each release: while a cache still sends the old release, the page would reload
 * again and again.
 */
export function reloadOncePerRelease() {
  const release = getMainScripts().join();
  if (sessionStorage.getItem(RELOADED_RELEASE_KEY) === release) return;
  sessionStorage.setItem(RELOADED_RELEASE_KEY, release);
  reloadPage();
}
