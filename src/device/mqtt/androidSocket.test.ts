/*
 * Runs the Java socket classes of `react-native-tcp-socket` on this machine, without Android, to
 * check which events they report when a connection ends. `compile` writes the stubs to a temporary
 * folder and compiles them with the package's own sources. `runClient` then starts a Java process
 * against a local server, and returns the lines that the stubbed listener printed. The tests
 * compare exactly these lines, so a change to a stub's output changes the expected values.
 */
import {execFileSync, spawn, spawnSync} from 'node:child_process';
import {once} from 'node:events';
import {mkdirSync, mkdtempSync, rmSync, writeFileSync} from 'node:fs';
import {type AddressInfo, createServer, type Socket} from 'node:net';
import {tmpdir} from 'node:os';
import path from 'node:path';

/** Stubs of the Android and React Native classes that the socket needs. The listener prints each event on a line. */
const stubs = {
  'android/content/Context': 'public class Context {}',
  'android/net/Network': 'public class Network { public void bindSocket(java.net.Socket socket) {} }',
  'android/os/Build': 'public class Build { public static class VERSION { public static int SDK_INT = 34; } }',
  'com/facebook/react/bridge/ReadableArray':
    'public interface ReadableArray { int size(); String getString(int index); }',
  'com/facebook/react/bridge/ReadableMap': `public class ReadableMap {
     public boolean hasKey(String key) { return false; }
     public boolean getBoolean(String key) { return false; }
     public int getInt(String key) { return 0; }
     public String getString(String key) { return null; }
     public ReadableArray getArray(String key) { return null; }
   }`,
  'com/asterinet/react/tcpsocket/SSLCertificateHelper': `import android.content.Context;
   import com.facebook.react.bridge.ReadableMap;
   import javax.net.ssl.SSLSocketFactory;
   class SSLCertificateHelper {
     static SSLSocketFactory createBlindSocketFactory() { return null; }
     static SSLSocketFactory createCustomTrustedSocketFactory(
       Context context, ResolvableOption ca, ResolvableOption key, ResolvableOption cert, KeystoreInfo info) { return null; }
     static ReadableMap getCertificateInfo(java.net.Socket socket, boolean ofPeer) { return null; }
   }`,
  'com/asterinet/react/tcpsocket/TcpEventListener': `public class TcpEventListener {
     void onData(int id, byte[] data) { System.out.println("data"); }
     void onEnd(int id) { System.out.println("end"); }
     void onWritten(int id, int message, Exception error) {}
     void onClose(int id, Exception error) { System.out.println("close"); }
     void onError(int id, Exception error) { System.out.println("error"); System.exit(0); }
   }`,
  'com/asterinet/react/tcpsocket/Connect': `public class Connect {
     public static void main(String[] args) throws Exception {
       TcpSocketClient client = new TcpSocketClient(new TcpEventListener(), 1, null);
       client.connect(null, "127.0.0.1", Integer.parseInt(args[0]), new com.facebook.react.bridge.ReadableMap(), null, null);
       if (args.length == 1) return;
       client.destroy();
       Thread.sleep(500);
       System.exit(0);
     }
   }`,
};

const PACKAGE = 'com/asterinet/react/tcpsocket';
/**
 * Found through the package's `package.json`, so the test compiles the sources that are installed.
 */
const packageSource = path.join(
  path.dirname(require.resolve('react-native-tcp-socket/package.json')),
  'android/src/main/java',
);
const folder = mkdtempSync(path.join(tmpdir(), 'socket-'));
afterAll(() => rmSync(folder, {recursive: true}));

function compile() {
  // Each key gives both the file and the Java package: "android/os/Build" becomes
  // `android/os/Build.java` with `package android.os;`.
  const written = Object.entries(stubs).map(([name, source]) => {
    const file = path.join(folder, `${name}.java`);
    mkdirSync(path.dirname(file), {recursive: true});
    writeFileSync(file, `package ${path.dirname(name).replaceAll('/', '.')};\n${source}`);
    return file;
  });
  // Only these classes come from the package. Whatever else they refer to must be in the JDK or
  // among the stubs, otherwise `javac` fails, `execFileSync` throws and no test runs.
  const packageClasses = ['TcpSocketClient', 'TcpSocket', 'KeystoreInfo', 'ResolvableOption'];
  execFileSync('javac', [
    '-d',
    folder,
    ...written,
    ...packageClasses.map(name => path.join(packageSource, PACKAGE, `${name}.java`)),
  ]);
}

/** Connects the Java client to a server that handles the connection by `onConnection`. Returns the client's events. */
async function runClient(onConnection: (socket: Socket, firstOutput: Promise<unknown>) => void, ...args: string[]) {
  // `client` is declared further down, but this callback runs only when the client connects, so it
  // exists by then. `once` starts to listen before `onConnection` can send anything, so the first
  // output can't be missed. Port 0 lets the system pick a free port.
  const server = createServer(socket => onConnection(socket, once(client.stdout, 'data'))).listen(0, '127.0.0.1');
  await new Promise(resolve => server.once('listening', resolve));
  const {port} = server.address() as AddressInfo;
  // Without further arguments, `Connect` leaves the connection open, and the process ends in the
  // stub's `onError`. With one, it destroys the socket and exits 500 milliseconds later, which
  // leaves time for late events to be printed.
  const client = spawn('java', ['-cp', folder, `${PACKAGE.replaceAll('/', '.')}.Connect`, String(port), ...args]);
  let output = '';
  client.stdout.on('data', data => (output += data));
  // Unlike `exit`, `close` comes after the output streams have ended, so `output` is complete
  // here.
  await new Promise(resolve => client.once('close', resolve));
  server.close();
  return output.trim().split('\n');
}

// Skipped without a JDK. Everybody who builds the app for Android has a JDK.
const hasJdk = spawnSync('javac', ['-version']).status === 0;

(hasJdk ? describe : describe.skip)("the sockets of Android's order channel", () => {
  beforeAll(compile);

  it('report an error if the server resets the connection, but not if the app closes it', async () => {
    // Reset only after the client has received the data: a reset drops data that is still on its way.
    const reset = (socket: Socket, firstOutput: Promise<unknown>) => {
      // The client prints "data" for this byte, and that line resolves `firstOutput`.
      socket.write('a');
      void firstOutput.then(() => socket.resetAndDestroy());
    };
    expect(await runClient(reset)).toEqual(['data', 'error']);
    // The server does nothing here. The word "close" is never read: its presence alone makes the
    // client destroy the socket.
    expect(await runClient(() => {}, 'close')).toEqual(['close']);
  });
});
