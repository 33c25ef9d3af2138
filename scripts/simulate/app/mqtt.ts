import type {OpenMqtt} from '@/device/mqtt/types';
import {host} from './host';

/** In place of the device's: the order channel without a network. */
export const openMqtt: OpenMqtt = (_server, {username}) => host.line.openChannel(username);
