import {pageBridgeScript} from '../../src/shared/web-page/pageScript';
import {type Call, Reply} from '../server/call';
import {documentAt} from './documents';

const escape = (text: string) => text.replace(/[&<>"]/g, character => `&#${character.charCodeAt(0)};`);

const html = (body: string) =>
  new Reply(200, `<!doctype html><meta name="viewport" content="width=device-width">${body}`, {
    'Content-Type': 'text/html; charset=utf-8',
  });

/** Stands in for a page of the platform's web sites: a legal text, or buttons that use the app's bridge. */
export const sitePage =
  (backendUrl: string) =>
  ({path, searchParams}: Call) => {
    const document = documentAt(path);
    if (document) {
      return html(`<title>Stand-in</title><style>body { font: 14px/1.7 sans-serif; margin: 8px }</style>${document}`);
    }
    // The same page on a site that the app doesn't trust: browsers treat "localhost" and "127.0.0.1" as two sites.
    const untrusted = new URL(path, backendUrl);
    untrusted.hostname = untrusted.hostname === 'localhost' ? '127.0.0.1' : 'localhost';
    const parameters = [...searchParams].map(([key, value]) => `<li>${escape(`${key} = ${value}`)}`);
    return html(`<title>${escape(path.split('/').at(-1) ?? '')}</title>
<link rel="stylesheet" href="/control/page/site.css">
<script src="/bridge.js"></script>
<h1>${escape(path)}</h1>
<p>This board stands in for a page of the platform's web site, which this backend doesn't have. Its buttons do what such pages do with the app.</p>
<ul>${parameters.join('')}</ul>
<div id="buttons"></div>
<pre id="result"></pre>
<p><a href="${escape(`/${path}/more`)}">Another page</a> · <a href="${escape(untrusted.href)}">The same page, but a stranger's</a></p>
<script src="/control/page/site.js"></script>`);
  };

/**
 * Script that connects a page with the app in a browser. Phones inject the app's bridge into the page. Browsers can't,
 * so the page requests the bridge's data from the window around it: at once, and again when the page has loaded, as
 * phones run the bridge's script twice, too.
 * `app`: that window's origin, unknown until its first response.
 */
export const bridge = () =>
  new Reply(
    200,
    `if (!window.ReactNativeWebView && window.parent !== window) {
  const connect = ${pageBridgeScript};
  let app = '*';
  window.app = {postMessage: text => window.parent.postMessage(text, app)};
  const ask = () => window.app.postMessage('{"action": "GET_CONTEXT"}');
  window.addEventListener('message', ({source, origin, data}) => {
    if (source !== window.parent) return;
    const {action, payload} = JSON.parse(data);
    if (action !== 'GET_CONTEXT') return;
    app = origin;
    connect(payload, window.app.postMessage, window);
  });
  window.addEventListener('load', ask);
  ask();
}`,
    {'Content-Type': 'text/javascript; charset=utf-8'},
  );
