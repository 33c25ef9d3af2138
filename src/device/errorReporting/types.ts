import type {ComponentType} from 'react';

export type ErrorReportingSettings = {
  /** Connection string of the project that takes the reports. */
  project: string;
  environment: string;
  /** The part of the errors that is sent, and of the traces. */
  sampleRate: number;
  tracesSampleRate: number;
  /** Errors whose message holds one of these are not sent. */
  ignoreErrors: (string | RegExp)[];
};

/** The service that takes errors of the script, with what led to them. Until it is started, calls do nothing. */
export type ErrorReporting = {
  start: (settings: ErrorReportingSettings) => void;
  /** Reports nothing more in this process. */
  close: () => void;
  captureException: (error: unknown, details?: Record<string, string>) => void;
  addBreadcrumb: (category: string, data: object) => void;
  /** Goes with every later report. */
  setTag: (name: string, value: string) => void;
  /** Ends the app the hard way, to see a report arrive. */
  crash: () => void;
  /** Notes the touches and the first drawing of the app. */
  wrapRoot: <Props extends Record<string, unknown>>(root: ComponentType<Props>) => ComponentType<Props>;
  /** Measures how long screens take to appear. */
  traceNavigation: (container: object) => void;
};
