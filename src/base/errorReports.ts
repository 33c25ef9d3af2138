type Attributes = Record<string, string>;

type ErrorReports = {
  /** Reports an error that didn't end the app to the crash-report service. In browsers, this does nothing. */
  recordError: (error: Error, attributes?: Attributes) => void;
  /** Reports an error to the error-reporting service, on phones and in browsers. */
  captureException: (error: unknown, tags?: Attributes) => void;
  /** Adds an event to the history that later reports contain. */
  addBreadcrumb: (category: string, data: object) => void;
  /** Adds the signed-in user to later reports and analytics events. */
  setUser: (userId: string) => void;
  /** Adds the managed shop, too. */
  setBusiness: (business: {id: string; name: string}) => void;
};

let reports: ErrorReports = {
  recordError: () => {},
  captureException: () => {},
  addBreadcrumb: () => {},
  setUser: () => {},
  setBusiness: () => {},
};

/** Called at the start of the app. Earlier reports are lost. */
export function registerErrorReports(next: ErrorReports) {
  reports = next;
}

export const errorReports: ErrorReports = {
  recordError: (error, attributes) => reports.recordError(error, attributes),
  captureException: (error, tags) => reports.captureException(error, tags),
  addBreadcrumb: (category, data) => reports.addBreadcrumb(category, data),
  setUser: userId => reports.setUser(userId),
  setBusiness: business => reports.setBusiness(business),
};
