import {connect} from 'mqtt';

import type {OpenMqtt} from './types';

/** Two pages with one client id would throw each other out for ever, so each is a device of its own while it is open. */
const page = crypto.randomUUID();

export const openMqtt: OpenMqtt = (server, options) =>
  connect(server, {...options, clientId: `${options.clientId}-${page}`, clean: true});
