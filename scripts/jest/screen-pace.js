// Timing and failure messages of screen tests.
const {configure, fireEvent, render} = require('@testing-library/react-native');
const {createElement} = require('react');

const {errorReports} = require('@/base/errorReports');

// Milliseconds until `waitFor` fails. The backend and the first render of a page are slow on a busy machine.
configure({asyncUtilTimeout: 30_000});

// Milliseconds. Buttons ignore a second press that comes too soon, and tests press faster than people. So each press
// moves the clock forward.
const PRESS_INTERVAL = 50;
const realNow = performance.now.bind(performance);
let addedTime = 0;
performance.now = () => realNow() + addedTime;
// Move the clock forward between tests. Otherwise the retries and pauses of the last test would go on in the next one.
beforeEach(() => void (addedTime += 60_000));
const {press} = fireEvent;
fireEvent.press = (...args) => {
  addedTime += PRESS_INTERVAL;
  return press(...args);
};

// An error boundary reports the error of its children, and shows something else instead of them. `testEvents.js` adds
// this error to the message of a failed test.
const {captureException} = errorReports;
errorReports.captureException = (error, tags) => {
  // Failed requests have tags. Many tests cause them on purpose.
  if (!tags) globalThis.caughtError ??= error;
  captureException(error, tags);
};

// When a check fails, jest prints the element with the whole app around it. That takes seconds for each try of
// `waitFor`, so print the element as one line.
const {root: sample, unmount} = render(createElement('Text'));
Object.getPrototypeOf(sample).toJSON = function () {
  const words = this.children.filter(child => typeof child === 'string').join('');
  return [`<${this.type}>`, this.props.testID, words].filter(Boolean).join(' ');
};
unmount();
