import {connect} from 'mqtt';

import type {OpenMqtt} from './types';

// Tests connect to a real broker on this machine, whose certificate is self-signed.
export const openMqtt: OpenMqtt = (server, options) => connect(server, {...options, rejectUnauthorized: false});
