import {randomFillSync, randomUUID} from 'node:crypto';

import type {Phone} from '../phone';
import {fakeModule} from './fakeModule';

type Reported = {extraData: {rawStack: string}};
type Recorded = {message: string};

const size = {width: 390, height: 844, scale: 2, fontScale: 1, densityDpi: 320};
const Dimensions = {window: size, screen: size, windowPhysicalPixels: size, screenPhysicalPixels: size};
const initialWindowMetrics = {insets: {top: 0, right: 0, bottom: 0, left: 0}, frame: {x: 0, y: 0, ...size}};
const pushProject = {appConfig: {name: '[DEFAULT]'}, options: {appId: 'app', apiKey: 'key', projectId: 'project'}};
const remoteConfig = {values: {enableMQTTBackgroundV2: {value: 'true', source: 'remote'}}};

const constants = (values: object) => ({getConstants: () => values});
/**
 * Creates functions with these names that do nothing. Firebase's packages only call a module's own properties, so the
 * functions that `fakeModule` makes up aren't enough.
 */
const emptyFunctions = (...names: string[]) => Object.fromEntries(names.map(name => [name, async () => null]));
const configured = async () => ({result: true, constants: remoteConfig});

/** Native modules that describe the phone, and those of services such as Firebase. */
export const facts = ({state, errors}: Phone) => ({
  AppState: {
    ...constants({initialAppState: state}),
    getCurrentAppState: (callback: (answer: object) => void) => callback({app_state: state}),
  },
  DeviceInfo: constants({Dimensions}),
  ExceptionsManager: {reportException: ({extraData}: Reported) => errors.push(extraData.rawStack)},
  ExpoApplication: {applicationId: 'app', nativeApplicationVersion: '99.0.0', getAndroidId: () => 'phone'},
  ExpoCrypto: {randomUUID, getRandomValues: randomFillSync},
  ExpoDevice: {manufacturer: 'maker', modelName: 'model', isDevice: true},
  ExponentConstants: {manifest: {}, getWebViewUserAgentAsync: async () => 'browser'},
  NativeMicrotasksCxx: {queueMicrotask},
  NativeReactNativeFeatureFlagsCxx: fakeModule(false),
  NativeRNFBTurboAnalytics: emptyFunctions('logEvent', 'setUserId', 'setUserProperties'),
  NativeRNFBTurboApp: constants({NATIVE_FIREBASE_APPS: [pushProject], FIREBASE_RAW_JSON: '{}'}),
  NativeRNFBTurboConfig: {
    ...emptyFunctions('onConfigUpdated', 'removeConfigUpdateRegistration'),
    ensureInitialized: configured,
    fetchAndActivate: configured,
  },
  NativeRNFBTurboCrashlytics: {
    ...emptyFunctions('log', 'setAttributes', 'setCrashlyticsCollectionEnabled', 'setUserId'),
    recordErrorPromise: async ({message}: Recorded) => errors.push(message),
  },
  NativeRNFBTurboMessaging: emptyFunctions('getInitialNotification', 'getToken', 'signalBackgroundMessageHandlerSet'),
  PlatformConstants: constants({reactNativeVersion: {major: 0, minor: 86, patch: 3}, Version: 34}),
  RNCNetInfo: {getCurrentState: async () => ({type: 'wifi', isConnected: true, isInternetReachable: true})},
  RNCSafeAreaContext: constants({initialWindowMetrics}),
  RNPermissions: {check: async () => 'granted'},
});
