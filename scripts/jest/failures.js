/** A failed test's error goes to another process as JSON, which can't hold the sockets in an error of axios. */
exports.dropSockets = ({name, error}) => {
  if (name !== 'test_fn_failure' && name !== 'hook_failure') return;
  for (let failure = error; failure; failure = failure.cause) {
    delete failure.request;
    if (failure.response) delete failure.response.request;
  }
};
