const {TestEnvironment} = require('jest-environment-node');

const {dropSockets} = require('./failures');

module.exports = class LogicEnvironment extends TestEnvironment {
  handleTestEvent = dropSockets;
};
