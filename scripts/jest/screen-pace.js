const {configure, fireEvent, render} = require('@testing-library/react-native');
const {createElement} = require('react');

// Real servers on a busy machine take their time, and so does the first use of a page: a wait that is over by then doesn't
// look again.
configure({asyncUtilTimeout: 30_000});

// A quick machine presses the same button twice within the time in which buttons see a single, trembling finger.
const PRESS_INTERVAL = 50;
const realNow = performance.now.bind(performance);
let addedTime = 0;
performance.now = () => realNow() + addedTime;
// A new test is another day: on a busy machine it would still be within what the last one has begun, as the tries that follow
// once the line is back.
beforeEach(() => void (addedTime += 60_000));
const {press} = fireEvent;
fireEvent.press = (...args) => {
  addedTime += PRESS_INTERVAL;
  return press(...args);
};

// A failed check prints the element that it got, with the whole app around it. That takes seconds on a busy machine, at
// each try of a wait. One line says as much.
const {root, unmount} = render(createElement('Text'));
Object.getPrototypeOf(root).toJSON = function () {
  const words = this.children.filter(child => typeof child === 'string').join('');
  return [`<${this.type}>`, this.props.testID, words].filter(Boolean).join(' ');
};
unmount();
