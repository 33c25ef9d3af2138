import './olderBrowsers';

// After the script's own turn: in it, the first error that anything throws, caught or not, makes Chrome read the whole
// script again, to tell the line.
queueMicrotask(() => require('./entry'));
