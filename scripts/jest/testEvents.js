/** A failed test's error goes to another process as JSON, which can't hold the sockets in an error of axios. */
function dropSockets(error) {
  for (let failure = error; failure; failure = failure.cause) {
    delete failure.request;
    if (failure.response) delete failure.response.request;
  }
}

/** Work that the last test cuts off still loads modules and draws on its way out, and can't without the environment. */
async function finishWork() {
  // A turn brings what is due of answers and timers. An error that comes meanwhile still fails the file.
  for (let turn = 0; turn < 20; turn++) await new Promise(resolve => setTimeout(resolve, 1));
}

exports.handleTestEvent = async ({name, error}) => {
  if (name === 'test_fn_failure' || name === 'hook_failure') dropSockets(error);
  if (name === 'run_finish') await finishWork();
};
