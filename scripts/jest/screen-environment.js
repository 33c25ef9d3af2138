const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {openRequests} = require('./requests');
const {handleTestEvent} = require('./testEvents');

// React Native's environment replaces Node's network functions by fakes, but screen tests use a real backend. So keep
// the real functions here, for `screen-setup.js` to restore.
module.exports = class ScreenEnvironment extends ReactNativeEnvironment {
  handleTestEvent = handleTestEvent;

  constructor(config, context) {
    super(config, context);
    const {File} = require('node:buffer');
    const WebSocket = require('ws');
    this.global.openRequests = openRequests;
    this.global.nodeNetwork = {fetch, Headers, Request, Response, FormData, Blob, File, WebSocket};
  }
};
