import type {OpenMqtt} from '@/device/mqtt/types';
import {host} from './host';

/** Replaces `openMqtt` of the app: connects to the simulated order channel. */
export const openMqtt: OpenMqtt = (_server, {username}) => host.line.openChannel(username);
