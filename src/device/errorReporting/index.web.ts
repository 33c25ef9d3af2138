import type {ErrorReporting} from './types';

type Sentry = typeof import('@sentry/browser');

/** The package, which loads after the app. Reports wait until it has loaded. */
let loaded: Promise<Sentry> | undefined;

const whenLoaded = (report: (sentry: Sentry) => unknown) => void loaded?.then(report).catch(() => {});

export const errorReporting: ErrorReporting = {
  start: ({project, ...settings}) => {
    loaded = import('@sentry/browser').then(sentry => {
      sentry.init({...settings, dsn: project, integrations: [sentry.browserTracingIntegration()]});
      return sentry;
    });
  },
  close: () => {
    whenLoaded(sentry => sentry.close());
    loaded = undefined;
  },
  captureException: (error, details) =>
    whenLoaded(sentry => sentry.captureException(error, {tags: details, extra: details})),
  addBreadcrumb: (category, data) => whenLoaded(sentry => sentry.addBreadcrumb({category, data: {...data}})),
  setTag: (name, value) => whenLoaded(sentry => sentry.setTag(name, value)),
  // An uncaught error is the hardest crash that a page can have.
  crash: () =>
    void setTimeout(() => {
      throw new Error('Test crash');
    }),
  wrapRoot: root => root,
  traceNavigation: () => {},
};
