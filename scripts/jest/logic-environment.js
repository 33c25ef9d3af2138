const {TestEnvironment} = require('jest-environment-node');

const {handleTestEvent} = require('./testEvents');

module.exports = class LogicEnvironment extends TestEnvironment {
  handleTestEvent = handleTestEvent;
};
