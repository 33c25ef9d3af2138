import './olderBrowsers';

// The microtask makes the start faster: if an error is thrown while the script itself runs, even a caught one, Chrome
// parses the whole script again to find the line.
queueMicrotask(() => require('./entry'));
