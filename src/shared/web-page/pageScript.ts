/**
 * JavaScript function that creates `window.api` in a web page. Phones run it in the page, once before its content and
 * once after it. In browsers, the platform's pages include it themselves.
 * - `values`: what the getters return, by their names
 * - `send`: sends a text to the app
 * - `receiver`: gets the app's messages as events
 *
 * Pages depend on the names in `window.api`, also on misleading ones: `removeLocalStorage` deletes all keys.
 */
export const pageBridgeScript = /* js */ `function (values, send, receiver) {
  const post = (action, payload) => send(JSON.stringify({action, payload}));

  const listen = (action, onPayload, onError) => {
    const listener = event => {
      // Other windows can send messages, too. Those of the app have no source, or come from the window around this one.
      if (event.source && event.source !== window.parent) return;
      let message;
      try {
        message = JSON.parse(event.data);
      } catch (error) {
        if (onError) onError(error);
        return;
      }
      if (message && message.action === action) onPayload(message.payload);
    };
    receiver.addEventListener('message', listener);
    return listener;
  };
  const stop = listener => receiver.removeEventListener('message', listener);

  // Sends a request to the app, and resolves with the payload of the response.
  const request = (action, payload, isResponse) =>
    new Promise((resolve, reject) => {
      const listener = listen(
        action,
        response => {
          if (!isResponse(response)) return;
          stop(listener);
          resolve(response);
        },
        error => {
          stop(listener);
          reject(error);
        },
      );
      post(action, payload);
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
      if (!isOn && this.listener) {
        stop(this.listener);
        this.listener = undefined;
      }
      post('SET_SHOULD_INTERCEPT_BACK', isOn);
    }

    /** Called when the user wants to go back. The app goes back once all interceptors have called "allowBack". */
    invalidate() {
      // Tells the app that the page works. If a page doesn't respond, the app lets the user leave.
      post('SET_SHOULD_INTERCEPT_BACK', true);
      for (const {id, callback} of [...this.interceptors]) {
        const allowBack = () => {
          if (this.remove(id) && this.interceptors.length === 0) this.forceBack();
        };
        callback(allowBack);
      }
    }

    forceBack() {
      post('FORCE_BACK');
    }
  }

  if (!window.backInterceptor) {
    window.backInterceptor = new BackInterceptor();
    // The page before this one may have switched these on.
    post('SET_SHOULD_INTERCEPT_BACK', false);
    post('SET_CUSTOM_CLOSE', false);
    // Sent when the user presses the close button. The response tells the app that the page works.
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
    refreshToken: () => request('UPDATE_TOKEN', undefined, () => true),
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
      request('REQUEST_ARTISEL_TOKEN', {value, requestId}, response => response.requestId === requestId).then(
        ({headers}) => headers,
      ),
  };
  for (const name of Object.keys(values)) window.api[name] = () => values[name];
}`;
