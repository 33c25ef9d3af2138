const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {openRequests} = require('./requests');
const {handleTestEvent} = require('./testEvents');

// React Native's environment replaces the network by a fake. Screen tests use a real backend, so this keeps Node's own
// network functions. `screen-setup.js` puts them back.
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
