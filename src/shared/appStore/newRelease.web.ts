import {reloadPage} from '@/ui/browserPage';

/** What the page itself names. Parts of the code that come later stand in its head, others' scripts have a site. */
const ownScripts = () =>
  Array.from(document.querySelectorAll('body script[src^="/"]'), script => script.getAttribute('src') ?? '');

/** Whether the site answers with another release than the one that runs in this page. */
export async function hasNewRelease(): Promise<boolean> {
  const response = await fetch(window.location.href, {cache: 'no-cache'});
  const page = await response.text();
  return response.ok && !ownScripts().every(script => page.includes(script));
}

const KEY = 'begunAnewFrom';

/** Once for each release: where something on the way keeps the old one, the page would begin anew for ever. */
export function beginAnewOnce() {
  const release = ownScripts().join();
  if (sessionStorage.getItem(KEY) === release) return;
  sessionStorage.setItem(KEY, release);
  reloadPage();
}
