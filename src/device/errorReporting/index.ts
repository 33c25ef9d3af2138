import type {ErrorReporting} from './types';

type Sentry = typeof import('@sentry/react-native');

let sentry: Sentry | undefined;
let navigation: ReturnType<Sentry['reactNavigationIntegration']> | undefined;

// Its code is larger than the app's shell: it loads only where reports are sent.
const load = (): Sentry => require('@sentry/react-native');

export const errorReporting: ErrorReporting = {
  start: ({project, ...settings}) => {
    sentry = load();
    navigation = sentry.reactNavigationIntegration({enableTimeToInitialDisplay: true, routeChangeTimeoutMs: 1000});
    sentry.init({
      ...settings,
      dsn: project,
      enableNative: true,
      enableNativeCrashHandling: true,
      appHangTimeoutInterval: 7,
      patchGlobalPromise: false,
      debug: false,
      integrations: [navigation],
    });
  },
  close: () => {
    sentry?.close().catch(() => {});
    sentry = undefined;
  },
  // A tag holds 200 characters and can be searched for; the extra data holds all.
  captureException: (error, details) => void sentry?.captureException(error, {tags: details, extra: details}),
  addBreadcrumb: (category, data) => sentry?.addBreadcrumb({category, data}),
  setTag: (name, value) => sentry?.setTag(name, value),
  crash: () => load().nativeCrash(),
  wrapRoot: root => sentry?.wrap(root) ?? root,
  traceNavigation: container => navigation?.registerNavigationContainer(container),
};
