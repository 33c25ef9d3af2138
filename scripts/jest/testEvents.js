/**
 * Jest sends the error of a failed test to another process as JSON. Removes the sockets from axios errors, since JSON
 * can't contain them.
 */
function dropSockets(error) {
  for (let failure = error; failure; failure = failure.cause) {
    delete failure.request;
    if (failure.response) delete failure.response.request;
  }
}

/**
 * Waits for work that the last test has left unfinished. After the end of the test environment, this work could load no
 * more modules, and would fail.
 */
async function finishWork() {
  // Each turn runs the callbacks that are due. An error in them still makes the test file fail.
  for (let turn = 0; turn < 20; turn++) await new Promise(resolve => setTimeout(resolve, 1));
}

exports.handleTestEvent = async function ({name, error}) {
  if (name === 'test_start') this.global.caughtError = undefined;
  if (name === 'test_fn_failure' || name === 'hook_failure') {
    // The error of a component often is the reason why the test hasn't found a text. See `screen-pace.js`.
    const {caughtError} = this.global;
    if (error && caughtError && caughtError !== error) error.cause ??= caughtError;
    dropSockets(error);
  }
  if (name === 'run_finish') await finishWork();
};
