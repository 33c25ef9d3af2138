type Attributes = Record<string, string>;

type ErrorReports = {
  /** Tells the crash-report service about a failure that the app got over. */
  recordError: (error: Error, attributes?: Attributes) => void;
  /** Tells the error-reporting service. */
  captureException: (error: unknown, tags?: Attributes) => void;
  /** Notes what happened, for the reports that follow. */
  addBreadcrumb: (category: string, data: object) => void;
  /** Names the signed-in user to the services that receive reports and events. */
  setUser: (userId: string) => void;
  /** Names the business being managed to the same services. */
  setBusiness: (business: {id: string; name: string}) => void;
};

let reports: ErrorReports = {
  recordError: () => {},
  captureException: () => {},
  addBreadcrumb: () => {},
  setUser: () => {},
  setBusiness: () => {},
};

/** The app registers its outside services here when it starts; what is reported before that is dropped. */
export function registerErrorReports(next: ErrorReports) {
  reports = next;
}

/** The outside services that hear of failures, for every room. */
export const errorReports: ErrorReports = {
  recordError: (error, attributes) => reports.recordError(error, attributes),
  captureException: (error, tags) => reports.captureException(error, tags),
  addBreadcrumb: (category, data) => reports.addBreadcrumb(category, data),
  setUser: userId => reports.setUser(userId),
  setBusiness: business => reports.setBusiness(business),
};
