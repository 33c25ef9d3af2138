const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env');

const {openRequests} = require('./requests');
const {handleTestEvent} = require('./testEvents');

// The react-native preset replaces the network by one that answers with nothing.
// Screen tests talk to the real backend of the tests, so Node's own network is kept aside here.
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
