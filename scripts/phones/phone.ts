import {readFileSync} from 'node:fs';
import {runInContext} from 'node:vm';

import {createEngine} from './engine';
import {alerts, type Sound} from './native/alerts';
import {facts} from './native/facts';
import {fakeModule} from './native/fakeModule';
import {network} from './native/network';
import {storage} from './native/storage';

/** Native modules whose results don't matter in these tests. */
const ignored = `
  AccessibilityInfo AccessibilityManager BlobModule DeviceEventManager ExpoCryptoAES ExpoSplashScreen
  ExpoTrackingTransparency FileReaderModule FrameRateLogger HeadlessJsTaskSupport I18nManager ImageLoader IntentAndroid
  KeyboardObserver LinkingManager ModalManager NativeAnimatedModule NativeDOMCxx NativeRNFBTurboUtils PCAppsFlyer
  RNAppModule RNAppsFlyer RNGoogleMobileAdsModule RNSModule SoundManager SourceCode StatusBarManager VolumeManager
  VolumeManagerSilentListener`.split(/\s+/);

/** Native modules that are missing here. The app checks for them, and runs without them. */
const absent = `
  ArtiselModule EXDevLauncher ExpoGo ExpoUpdates FBAppEventsLogger IMinPrinter NativeModulesProxy NativePerformanceCxx
  NativeUnimoduleProxy PlatformLocalStorage RNC_AsyncSQLiteDBStorage StarPrinter SunmiInnerPrinter`.split(/\s+/);

class EmptyClass {}
const expoClasses = {
  EventEmitter: EmptyClass,
  NativeModule: EmptyClass,
  SharedObject: EmptyClass,
  SharedRef: EmptyClass,
};

type Os = 'android' | 'ios';
type Emitter = {emit(event: string, body: unknown): void};

function bundleOf(os: Os) {
  const folder = `${__dirname}/../../dist/phones`;
  const {fileMetadata} = JSON.parse(readFileSync(`${folder}/metadata.json`, 'utf8'));
  return readFileSync(`${folder}/${fileMetadata[os].bundle}`, 'utf8');
}

/** Runs the latest bundle for phones. */
export class Phone {
  /** Errors that the app has reported or logged. */
  readonly errors: string[] = [];
  /** The test ids of all elements that the app has rendered. */
  readonly drawn = new Set<string>();
  readonly sounds: Sound[] = [];
  isOn = true;
  private readonly engine = createEngine();
  private readonly timers = new Set<NodeJS.Timeout>();
  private loadEmitter?: () => Emitter;
  private lastTaskId = 0;

  constructor(
    os: Os,
    readonly backendUrl: string,
    readonly state: 'active' | 'background',
    stored: Record<string, string> = {},
  ) {
    const modules: Record<string, object> = {...alerts(this), ...facts(this), ...network(this), ...storage(stored)};
    const nativeModules = new Proxy(modules, {
      get: (_, name) => {
        if (typeof name === 'symbol' || absent.includes(name)) return null;
        if (!modules[name] && !ignored.includes(name)) this.errors.push(`Nothing answers for the module ${name}`);
        return fakeModule(Promise.resolve(null), modules[name]);
      },
    });
    Object.assign(this.engine, {
      HermesInternal: {hasPromise: () => true},
      RN$Bridgeless: true,
      RN$LegacyInterop_UIManager_getConstants: () => ({}),
      RN$registerCallableModule: (name: string, load: () => Emitter) => {
        if (name === 'RCTDeviceEventEmitter') this.loadEmitter = load;
      },
      TextEncoder,
      __nativeComponentRegistry__hasComponent: () => true,
      atob,
      btoa,
      clearInterval,
      clearTimeout,
      expo: {modules: nativeModules, ...expoClasses},
      nativeFabricUIManager: fakeModule(undefined, {
        createNode: (_tag: number, _name: string, _root: number, {testID}: {testID: string}) => this.drawn.add(testID),
      }),
      // Level 3 is an error.
      nativeLoggingHook: (text: string, level: number) => level > 2 && this.errors.push(text),
      nativeModuleProxy: nativeModules,
      nativePerformanceNow: () => performance.now(),
      setInterval: (run: () => void, milliseconds: number) => this.trackTimer(setInterval(run, milliseconds)),
      setTimeout: this.setTimeout,
    });
    runInContext(bundleOf(os), this.engine, {filename: `${os}.js`});
  }

  open() {
    this.failOnErrors();
    this.engine.RN$AppRegistry.runApplication('main', {rootTag: 1, initialProps: {}, fabric: true});
  }

  /** Starts a background task, as Android does while the app has no screen. */
  startTask(name: string, data: object) {
    this.engine.RN$AppRegistry.startHeadlessTask(++this.lastTaskId, name, data);
  }

  /** Waits until `condition()` is true. Fails as soon as the app reports an error. `what`: for the error message. */
  async waitFor(what: string, condition: () => boolean) {
    const end = Date.now() + 60_000;
    while (!condition()) {
      this.failOnErrors();
      if (Date.now() > end) throw new Error(`Waited a minute for ${what}`);
      await new Promise(resolve => setTimeout(resolve, 10));
    }
  }

  private failOnErrors() {
    if (this.errors.length) throw new Error(`The app reports\n${this.errors.join('\n')}`);
  }

  emit(event: string, body: unknown) {
    if (this.isOn) this.loadEmitter?.().emit(event, body);
  }

  setTimeout = (run: () => void, milliseconds?: number) => this.trackTimer(setTimeout(run, milliseconds));

  /** Keeps a timer, to stop it when the phone is switched off. Returns the timer's id as a number, as on phones. */
  private trackTimer(timer: NodeJS.Timeout) {
    if (this.isOn) this.timers.add(timer);
    else clearTimeout(timer);
    return Number(timer);
  }

  turnOff() {
    this.isOn = false;
    this.timers.forEach(clearTimeout);
  }
}
