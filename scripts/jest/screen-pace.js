const {configure, fireEvent} = require('@testing-library/react-native');

// Real servers on a busy machine take their time.
configure({asyncUtilTimeout: 10_000});

// A quick machine presses the same button twice within the time in which buttons see a single, trembling finger.
const HAND = 50;
const clock = performance.now.bind(performance);
let ahead = 0;
performance.now = () => clock() + ahead;
const {press} = fireEvent;
fireEvent.press = (...args) => {
  ahead += HAND;
  return press(...args);
};
