import {connect} from 'mqtt';

import type {OpenMqtt} from './types';

// The local broker signs its own certificate.
export const openMqtt: OpenMqtt = (server, options) => connect(server, {...options, rejectUnauthorized: false});
