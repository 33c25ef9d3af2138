const fs = require('node:fs');
const path = require('node:path');
const {withDangerousMod} = require('expo/config-plugins');

// The TLS sockets of react-native-tcp-socket carry the order channel alone. As they come, Android's take a certificate
// for any host, neither system asks the broker for MQTT, each connection leaves two threads behind, and closing one that
// is just opening may end the app. Goes when the package does better. It changes the installed package: after an
// `npm ci`, run prebuild again.
const android = 'android/src/main/java/com/asterinet/react/tcpsocket';
const patches = {
  android: [
    {
      file: `${android}/TcpSocketClient.java`,
      before: 'if (socket instanceof SSLSocket) ((SSLSocket) socket).startHandshake();',
      after: `if (socket instanceof SSLSocket) {
            javax.net.ssl.SSLParameters parameters = ((SSLSocket) socket).getSSLParameters();
            parameters.setEndpointIdentificationAlgorithm("HTTPS");
            if (android.os.Build.VERSION.SDK_INT >= 29) parameters.setApplicationProtocols(new String[] {"mqtt"});
            ((SSLSocket) socket).setSSLParameters(parameters);
            ((SSLSocket) socket).startHandshake();
        }`,
    },
    ...['listenExecutor', 'writeExecutor'].map(executor => ({
      file: `${android}/TcpSocketClient.java`,
      before: `${executor} = Executors.newSingleThreadExecutor();`,
      after: `${executor} = new java.util.concurrent.ThreadPoolExecutor(
                0, 1, 10, java.util.concurrent.TimeUnit.SECONDS, new java.util.concurrent.LinkedBlockingQueue<Runnable>());`,
    })),
    {
      file: `${android}/TcpSocketModule.java`,
      before: `TcpSocketClient socketClient = getTcpClient(cId);
                socketClient.destroy();`,
      after: `TcpSocket socketClient = socketMap.get(cId);
                if (socketClient instanceof TcpSocketClient) ((TcpSocketClient) socketClient).destroy();`,
    },
  ],
  ios: [
    {
      file: 'ios/TcpSocketClient.m',
      before: '[_tcpSocket startTLS:settings];',
      after: 'settings[GCDAsyncSocketSSLALPN] = @[ @"mqtt" ];\n    [_tcpSocket startTLS:settings];',
    },
  ],
};

function apply({file, before, after}) {
  const location = path.join(path.dirname(require.resolve('react-native-tcp-socket/package.json')), file);
  const source = fs.readFileSync(location, 'utf8');
  if (source.includes(after)) return;
  if (!source.includes(before)) throw new Error(`${file} has changed: look at plugins/secureSockets.js again`);
  fs.writeFileSync(location, source.replace(before, after));
}

const withPatches = (config, platform) =>
  withDangerousMod(config, [
    platform,
    mod => {
      patches[platform].forEach(apply);
      return mod;
    },
  ]);

module.exports = config => withPatches(withPatches(config, 'android'), 'ios');
