const {subscribe} = require('node:diagnostics_channel');

/** What this process has asked over the network and not yet read the whole answer to. */
const openRequests = new Set();
exports.openRequests = openRequests;

// The app asks by two roads: REST calls go through Node's http, the others through fetch.
subscribe('http.client.request.start', ({request}) => {
  openRequests.add(request);
  request.once('close', () => openRequests.delete(request));
});
subscribe('undici:request:create', ({request}) => openRequests.add(request));
for (const end of ['trailers', 'error']) {
  subscribe(`undici:request:${end}`, ({request}) => openRequests.delete(request));
}
