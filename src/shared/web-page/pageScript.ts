/**
 * The page's side of the bridge, as a function in the text of the pages' own language: phones run it in the page, pages
 * in browsers bring it along. It takes what the getters of `api` answer, by their names, how a text gets to the app, and
 * where the app's messages arrive.
 *
 * It runs twice, before the page's content and after it. The second run brings fresh getters and keeps the interceptors.
 */
export const pageBridgeScript = /* js */ `function (answers, send, receiver) {
  const post = (action, payload) => send(JSON.stringify({action, payload}));

  // Other windows can post to this one too. What the app says comes from nowhere, or from the window around this one.
  const listen = (action, react, fail) => {
    const listener = event => {
      if (event.source && event.source !== window.parent) return;
      let message;
      try {
        message = JSON.parse(event.data);
      } catch (error) {
        if (fail) fail(error);
        return;
      }
      if (message && message.action === action) react(message.payload);
    };
    receiver.addEventListener('message', listener);
    return listener;
  };
  const stop = listener => receiver.removeEventListener('message', listener);

  const ask = (action, question, isAnswer) =>
    new Promise((resolve, reject) => {
      const end = settle => value => {
        stop(listener);
        settle(value);
      };
      const listener = listen(action, answer => isAnswer(answer) && end(resolve)(answer), end(reject));
      post(action, question);
    });

  class BackInterceptor {
    constructor() {
      this.interceptors = [];
      this.lastId = 0;
    }

    addInterceptor(callback) {
      const id = ++this.lastId;
      this.interceptors.push({id, callback});
      this.updateHaveBackInterceptors();
      return () => this.remove(id);
    }

    remove(id) {
      const others = this.interceptors.filter(entry => entry.id !== id);
      const isRemoved = others.length < this.interceptors.length;
      this.interceptors = others;
      this.updateHaveBackInterceptors();
      return isRemoved;
    }

    updateHaveBackInterceptors() {
      const isOn = this.interceptors.length > 0;
      if (isOn && !this.listener) this.listener = listen('INVALIDATE', () => this.invalidate());
      if (!isOn && this.listener) this.listener = stop(this.listener);
      post('SET_SHOULD_INTERCEPT_BACK', isOn);
    }

    /** The user wants to go back. The page is left once every interceptor has called its next. */
    invalidate() {
      // A sign of life: the app lets the user leave a page that doesn't react.
      post('SET_SHOULD_INTERCEPT_BACK', true);
      for (const {id, callback} of [...this.interceptors]) {
        callback(() => {
          if (this.remove(id) && this.interceptors.length === 0) this.forceBack();
        });
      }
    }

    forceBack() {
      post('FORCE_BACK');
    }
  }

  if (!window.backInterceptor) {
    window.backInterceptor = new BackInterceptor();
    // What the page before this one has asked for doesn't hold for this one.
    post('SET_SHOULD_INTERCEPT_BACK', false);
    post('SET_CUSTOM_CLOSE', false);
    listen('CUSTOM_CLOSE_CALLBACK', () => post('SET_CUSTOM_CLOSE', true));
  }

  window.api = {
    setLocalStorage: (key, value) => localStorage.setItem(key, value),
    getLocalStorage: key => localStorage.getItem(key),
    removeLocalStorage: () => localStorage.clear(),
    openDeeplink: value => void (value && post('DEEPLINK', value)),
    closeWebView: value => post('CLOSE', value),
    downloadFile: value => void (value && post('DOWNLOAD_FILE', value)),
    setWebviewTitle: value => post('CHANGE_TITLE', value),
    sendMessage: value => post('SEND_MESSAGE', value),
    trackEvent: (event, params, options) => post('TRACK_EVENT', {event, params, options}),
    openShareNative: value => post('SHARE_NATIVE', value),
    refreshToken: () => ask('UPDATE_TOKEN', undefined, () => true),
    openExternalUrl: value => post('OPEN_EXTERNAL_URL', value),
    setCustomClose: callbackOrValue => {
      const isOn = callbackOrValue !== false;
      post('SET_CUSTOM_CLOSE', isOn);
      if (!isOn) return undefined;
      return listen('CUSTOM_CLOSE_CALLBACK', () => typeof callbackOrValue === 'function' && callbackOrValue());
    },
    setHeaderVisible: visible => post('SET_HEADER_VISIBLE', visible),
    openRoamlyUrl: value => post('OPEN_ROAMLY_URL', value),
    addBackInterceptor: callback => window.backInterceptor.addInterceptor(callback),
    back: () => window.backInterceptor.forceBack(),
    requestAppPermission: value => post('REQUEST_APP_PERMISSION', value),
    getArtiselToken: (value, requestId) =>
      ask('REQUEST_ARTISEL_TOKEN', {value, requestId}, answer => answer.requestId === requestId).then(
        ({headers}) => headers,
      ),
  };
  for (const name of Object.keys(answers)) window.api[name] = () => answers[name];
}`;
