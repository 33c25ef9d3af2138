import type {ErrorReporting} from './types';

type Sentry = typeof import('@sentry/react-native');

let sentry: Sentry | undefined;
let navigation: ReturnType<Sentry['reactNavigationIntegration']> | undefined;

// The package is large and would slow down every start, so it loads only in builds that send reports.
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
  // Tags can be searched for, but hold only 200 characters. `extra` holds the full texts.
  captureException: (error, details) => void sentry?.captureException(error, {tags: details, extra: details}),
  addBreadcrumb: (category, data) => sentry?.addBreadcrumb({category, data}),
  setTag: (name, value) => sentry?.setTag(name, value),
  crash: () => load().nativeCrash(),
  wrapRoot: root => sentry?.wrap(root) ?? root,
  traceNavigation: container => navigation?.registerNavigationContainer(container),
};
