import {connect, MqttClient} from 'mqtt';
import sockets from 'react-native-tcp-socket';

import {backgroundTimer} from '../backgroundTimer';
import {duplexOf} from './duplexOf';
import type {OpenMqtt} from './types';

const DEFAULT_PORT = 8883;

/** Background timers, so that the client sends its pings while the app is in the background, too. */
const timerVariant = {set: backgroundTimer.setInterval, clear: backgroundTimer.clearInterval};

export const openMqtt: OpenMqtt = (server, options) => {
  if (/^wss?:/.test(server)) return connect(server, {...options, timerVariant});
  const address = /^\w+:\/\/([^/:]+)(?::(\d+))?/.exec(server);
  if (!address?.[1]) throw new Error('The address of the order channel is not valid');
  const [, host, port] = address;
  const open = () => duplexOf(sockets.connectTLS({host, port: Number(port ?? DEFAULT_PORT)}));
  return new MqttClient(open, {...options, timerVariant});
};
