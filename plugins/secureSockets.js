const fs = require('node:fs');
const path = require('node:path');
const {withDangerousMod} = require('expo/config-plugins');

// The TLS sockets of react-native-tcp-socket carry the order channel alone. As they come, Android's take a certificate
// for any host, and neither system asks the broker for MQTT. Goes when the package has options for both.
const patches = {
  android: {
    file: 'android/src/main/java/com/asterinet/react/tcpsocket/TcpSocketClient.java',
    before: 'if (socket instanceof SSLSocket) ((SSLSocket) socket).startHandshake();',
    after: `if (socket instanceof SSLSocket) {
            javax.net.ssl.SSLParameters parameters = ((SSLSocket) socket).getSSLParameters();
            parameters.setEndpointIdentificationAlgorithm("HTTPS");
            if (android.os.Build.VERSION.SDK_INT >= 29) parameters.setApplicationProtocols(new String[] {"mqtt"});
            ((SSLSocket) socket).setSSLParameters(parameters);
            ((SSLSocket) socket).startHandshake();
        }`,
  },
  ios: {
    file: 'ios/TcpSocketClient.m',
    before: '[_tcpSocket startTLS:settings];',
    after: 'settings[GCDAsyncSocketSSLALPN] = @[ @"mqtt" ];\n    [_tcpSocket startTLS:settings];',
  },
};

const withPatch = (config, platform) =>
  withDangerousMod(config, [
    platform,
    mod => {
      const {file, before, after} = patches[platform];
      const location = path.join(path.dirname(require.resolve('react-native-tcp-socket/package.json')), file);
      const source = fs.readFileSync(location, 'utf8');
      if (source.includes(after)) return mod;
      if (!source.includes(before)) throw new Error(`${file} has changed: look at plugins/secureSockets.js again`);
      fs.writeFileSync(location, source.replace(before, after));
      return mod;
    },
  ]);

module.exports = config => withPatch(withPatch(config, 'android'), 'ios');
