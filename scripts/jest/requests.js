const {subscribe} = require('node:diagnostics_channel');

/** Requests of this process whose response isn't complete yet. */
const openRequests = new Set();
exports.openRequests = openRequests;

// REST requests use Node's `http`, all others `fetch`.
subscribe('http.client.request.start', ({request}) => {
  openRequests.add(request);
  request.once('close', () => openRequests.delete(request));
});
subscribe('undici:request:create', ({request}) => openRequests.add(request));
for (const end of ['trailers', 'error']) {
  subscribe(`undici:request:${end}`, ({request}) => openRequests.delete(request));
}
