// Buttons of a stand-in page. They use the app's bridge like the real pages of the platform.
const result = document.getElementById('result');
/**
 * Strings appear as they are, without the quotes that JSON would add.
 */
const show = value => {
  result.textContent = typeof value === 'string' ? value : JSON.stringify(value, null, 2);
};

/**
 * Prefers the bridge that React Native's web view injects, and falls back to `window.app`.
 */
function say(text) {
  const app = window.ReactNativeWebView ?? window.app;
  // oxlint-disable-next-line unicorn/require-post-message-target-origin -- the app's own bridge takes only the text
  app.postMessage(text);
}

/**
 * Removes the current back interceptor. Undefined while the page holds none.
 */
let letGo;

/**
 * Button titles with their actions. Each action receives `window.api` at the click; those that
 * ignore it talk to the bridge directly or only change the page's own state.
 */
const buttons = {
  'What I know': api =>
    show(
      Object.fromEntries(
        Object.keys(api)
          // These two need arguments.
          .filter(name => /^get(?!LocalStorage|Artisel)/.test(name))
          .map(name => [name.slice(3), api[name]()]),
      ),
    ),
  'Refresh my token': async api => show(`New token: ${await api.refreshToken()}`),
  'Sign a request': async api =>
    show({headers: await api.getArtiselToken({httpMethod: 'GET', url: location.href, headers: {}}, Date.now())}),
  'Hold the back key': api => {
    // `??=` evaluates the call only while `letGo` is unset, so a second click doesn't add a second
    // interceptor.
    letGo ??= api.addBackInterceptor(next => {
      // `next` is called only after the user agrees. Returning without it leaves the request to go
      // back unanswered.
      if (!confirm('Leave this page?')) return;
      // Forgets the interceptor before moving on, so that the button can add a new one if the page
      // stays.
      letGo = undefined;
      next();
    });
    show('Back asks first');
  },
  'Let go of the back key': () => {
    letGo?.();
    letGo = undefined;
    show('Back goes back');
  },
  'Take the close button': api => {
    // The same method takes a callback to take over the button and `false` to give it back.
    api.setCustomClose(() => show('The page has heard of the close button'));
    show('The close button now tells the page');
  },
  'Give it back': api => show(api.setCustomClose(false) ?? 'The close button closes'),
  'Title and buttons': api => api.setWebviewTitle({title: document.title, closeButton: true}),
  'Info button': api =>
    api.setWebviewTitle({
      title: document.title,
      closeButton: false,
      customRightButton: {type: 'info', action: 'OPEN_WEBVIEW_URL', value: `${location.origin}/web/help/info`},
    }),
  'Hide the header for 3 s': api => {
    api.setHeaderVisible(false);
    // The page itself brings the header back, so leaving before the 3 seconds are over can cancel
    // this call.
    setTimeout(() => api.setHeaderVisible(true), 3000);
  },
  'I have unsaved changes': api => api.closeWebView({status: 'CHANGE'}),
  'I am downloading': api => api.closeWebView({status: 'DOWNLOAD'}),
  'Download a file': api =>
    api.downloadFile({base64: btoa('A file of the page'), name: 'page.txt', type: 'text/plain'}),
  Share: api => api.openShareNative({title: document.title, message: 'Look at this', url: location.href}),
  'Ask for the camera': api => api.requestAppPermission(['Camera']),
  'Open the orders': api => api.openDeeplink('dpq://order'),
  'Contact support': api => api.openDeeplink('CONTACT_SUPPORT'),
  'Open outside': api => api.openExternalUrl(location.href),
  'Open the delivery app': api => api.openRoamlyUrl('roamly://home'),
  'I am done ("SUCCESS")': api => api.sendMessage('SUCCESS'),
  // The only message that isn't JSON.
  'I am done ("success")': () => say('success'),
  Back: api => api.back(),
  Close: api => api.closeWebView({status: 'FORCE_CLOSE'}),
};

// Pages of the support chat don't use `api`. The app sends them a record about the user, and they send it events.
const isChat = location.pathname.includes('/chat/');
// Global, so that it can be called from outside this script as well as by the listener below. It
// just displays the record.
window.setPrechatData = show;
window.addEventListener('message', ({data}) => {
  // Messages arrive as JSON text, not as objects.
  const record = JSON.parse(data);
  // Only the record about the user has an `appId`.
  if (isChat && record.appId) window.setPrechatData(record);
});
/**
 * Returns a click handler: `tell('launchChat')` later sends `{"eventName":"launchChat"}`.
 */
const tell = eventName => () => say(JSON.stringify({eventName}));
const chatButtons = {
  'Start the chat': tell('launchChat'),
  'Leave the form': tell('endPrechat'),
  'Leave the page after the chat': tell('endPostchat'),
};

// The set of buttons is chosen once, from the page's address at load.
document.getElementById('buttons').append(
  ...Object.entries(isChat ? chatButtons : buttons).map(([title, act]) => {
    const button = document.createElement('button');
    button.textContent = title;
    // `window.api` is looked up at the click, not at load, so the buttons also work if it is added
    // after this script has run.
    button.onclick = () => {
      if (isChat) act();
      else if (window.api) act(window.api);
      else show('No app speaks with this page');
    };
    return button;
  }),
);
