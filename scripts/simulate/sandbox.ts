import {buildSync} from 'esbuild';
import {type Program, timeFor} from './clock';

// Runs the app once for each device, all in this process. Each copy has its own global variables, clock and network.
// (This has nothing to do with the sandbox builds of the app.)

export const URL_OF_BACKEND = 'http://127.0.0.1:80/';

/** Controls one running copy of the app: presses its buttons, and reads what staff would see. */
export type App = typeof import('./app/app').device;

/** Bundles the app into one script, without its screens. */
function build() {
  const {outputFiles} = buildSync({
    entryPoints: ['scripts/simulate/app/app.ts'],
    bundle: true,
    write: false,
    platform: 'node',
    format: 'cjs',
    // With this configuration, versions that run in Node replace the storage, printers and other abilities of phones.
    tsconfig: 'scripts/bench/tsconfig.json',
    define: {'process.env.NODE_ENV': '"production"', __DEV__: 'false'},
    alias: {
      '@/device/mqtt': './scripts/simulate/app/mqtt.ts',
      // This version of axios works without Node's network modules.
      axios: './node_modules/axios/dist/esm/axios.js',
    },
    external: ['react-native', 'react-native-*', '@react-native*', 'expo', 'expo-*'],
    loader: {'.js': 'jsx', '.png': 'empty', '.svg': 'empty', '.txt': 'empty'},
    logLevel: 'error',
  });
  return outputFiles[0]?.text ?? '';
}

/** Replaces the packages that only screens need. Its properties, calls and instances are this object again. */
const nothing: unknown = new Proxy(() => {}, {
  get: (_, key) => (key === Symbol.toPrimitive ? () => '' : key === '__esModule' || nothing),
  apply: () => nothing,
  construct: () => nothing as object,
});

const requirePackage = (name: string) => (/^(@react-native|react-native|expo)/.test(name) ? nothing : require(name));

const silence = () => {};
const env = {
  EXPO_PUBLIC_BACKEND: URL_OF_BACKEND,
  EXPO_PUBLIC_FLAG_PROXY_DEV: `${URL_OF_BACKEND}proxy`,
  EXPO_PUBLIC_FLAG_PROXY_BETA: `${URL_OF_BACKEND}proxy`,
};

/** The compiled script of the app. Its parameters are the global variables that each copy has for itself. */
let evaluate: Function | undefined;

/** Starts a copy of the app. `host`: the simulated device with its storage, printer and network, for `app/host.ts`. */
export function startApp(program: Program, host: object, fetch: unknown): App {
  const module = {exports: {} as {device: App}};
  // The global variables that this copy has for itself. It shares all others with the process.
  const own: Record<string, unknown> = {
    ...timeFor(program),
    host,
    fetch,
    crypto,
    console: {...console, log: silence, warn: silence, info: silence, debug: silence, error: silence},
    process: {env, on: silence, nextTick: process.nextTick, platform: 'linux', versions: process.versions, argv: []},
  };
  // The `globalThis` of the app.
  const scope = Object.create(globalThis, Object.getOwnPropertyDescriptors(own));
  Object.assign(own, {globalThis: scope, global: scope, require: requirePackage, module, exports: module.exports});
  // Compile the script only once. The keys of `own` are its parameters, and are the same for each copy.
  evaluate ??= new Function(...Object.keys(own), build());
  evaluate(...Object.values(own));
  return module.exports.device;
}
