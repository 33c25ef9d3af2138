import type {ComponentType} from 'react';

export type ErrorReportingSettings = {
  /** The connection string of the project that receives the reports. */
  project: string;
  environment: string;
  /** The share of errors that is sent, from 0 to 1. `tracesSampleRate` is the same for performance traces. */
  sampleRate: number;
  tracesSampleRate: number;
  /** Errors whose message matches one of these aren't sent. */
  ignoreErrors: (string | RegExp)[];
};

/** The service that collects JavaScript errors, with the events before them. Reports before `start` are dropped. */
export type ErrorReporting = {
  start: (settings: ErrorReportingSettings) => void;
  /** Ends the reports of this process. */
  close: () => void;
  captureException: (error: unknown, details?: Record<string, string>) => void;
  addBreadcrumb: (category: string, data: object) => void;
  setTag: (name: string, value: string) => void;
  /** Crashes the app, to test that a report arrives. */
  crash: () => void;
  /** Wraps the app's root component, so that the service records touches and the time of the first render. */
  wrapRoot: <Props extends Record<string, unknown>>(root: ComponentType<Props>) => ComponentType<Props>;
  /** Measures how long screens take to appear. */
  traceNavigation: (container: object) => void;
};
