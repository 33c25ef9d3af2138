import './olderBrowsers';

// Starts the app in a microtask. If any error is thrown while the script itself runs, even one that is caught, Chrome
// parses the whole script again to find the line.
queueMicrotask(() => require('./entry'));
