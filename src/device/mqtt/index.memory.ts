import {connect} from 'mqtt';

import type {OpenMqtt} from './types';

// The certificate of the local broker is self-signed.
export const openMqtt: OpenMqtt = (server, options) => connect(server, {...options, rejectUnauthorized: false});
