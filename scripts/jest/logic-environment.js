const {TestEnvironment} = require('jest-environment-node');

const {openRequests} = require('./requests');
const {handleTestEvent} = require('./testEvents');

/** For tests without screens. */
module.exports = class LogicEnvironment extends TestEnvironment {
  handleTestEvent = handleTestEvent;

  constructor(config, context) {
    super(config, context);
    this.global.openRequests = openRequests;
  }
};
