/*
 * Records in `errorService` what the app reports, for tests to read. Recording doesn't depend on
 * `start`: errors, breadcrumbs and tags are kept even while `settings` is undefined. `close`
 * clears only the settings, so earlier records remain. `wrapRoot` returns the same component, so
 * it adds nothing to the rendered tree.
 */
import type {ErrorReporting, ErrorReportingSettings} from './types';

/** The settings of the service's start, and the data that it has received since. */
export const errorService = {
  settings: undefined as ErrorReportingSettings | undefined,
  errors: [] as {error: unknown; details?: Record<string, string>}[],
  breadcrumbs: [] as {category: string; data: object}[],
  tags: {} as Record<string, string>,
  crashes: 0,
};

export const errorReporting: ErrorReporting = {
  start: settings => void (errorService.settings = settings),
  close: () => void (errorService.settings = undefined),
  captureException: (error, details) => void errorService.errors.push({error, details}),
  addBreadcrumb: (category, data) => void errorService.breadcrumbs.push({category, data}),
  setTag: (name, value) => void (errorService.tags[name] = value),
  crash: () => void errorService.crashes++,
  wrapRoot: root => root,
  traceNavigation: () => {},
};
