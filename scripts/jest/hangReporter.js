const path = require('node:path');

/** Seconds. Most tests take less than one, but the first test of a file also compiles its modules. */
const LIMIT = 60;

/** Names each test that takes long. Otherwise a test that hangs would say nothing until its timeout. */
module.exports = class HangReporter {
  /** The running timer of each test file. */
  timers = new Map();

  /** `position`: where the file is now. */
  watch(file, position) {
    clearTimeout(this.timers.get(file));
    const warn = () => console.error(`Still running after ${LIMIT} s: ${path.relative('', file)}, ${position}`);
    this.timers.set(file, setTimeout(warn, LIMIT * 1000));
  }

  onTestFileStart({path: file}) {
    this.watch(file, 'before its first test');
  }

  onTestCaseStart({path: file}, {fullName}) {
    this.watch(file, `in or after the test "${fullName}"`);
  }

  onTestFileResult({path: file}) {
    clearTimeout(this.timers.get(file));
  }
};
