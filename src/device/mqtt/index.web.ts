import {connect} from 'mqtt';

import type {OpenMqtt} from './types';

export const openMqtt: OpenMqtt = (server, options) => connect(server, options);
