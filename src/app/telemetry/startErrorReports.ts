/*
 * Supplies the functions behind `errorReports`, so that code in the base layer can report errors
 * without knowing the services. One call sets up `errorReporting` if the build and settings allow
 * it, then registers the handlers in every case. User and shop changes fan out from there to
 * several services.
 */
import {appEnvironment} from '@/base/build';
import {registerErrorReports} from '@/base/errorReports';
import {settings} from '@/base/settings';
import {analytics} from '@/device/analytics';
import {crashReports} from '@/device/crashReports';
import {errorReporting} from '@/device/errorReporting';
import {facts} from '@/device/facts';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';

import {identifyUser} from './identifyUser';

/** Errors that aren't reported, since they are seldom the app's fault. */
const ignoreErrors = [
  // Requests
  'timeout of 25000ms exceeded',
  'Network Error',
  'Network request failed',
  'Request failed with status code 400',
  'Request failed with status code 401',
  'Operation cancel no token',
  // The user's choice
  'User cancelled image selection',
  'Failed to grant permission',
  'Access to photo library was denied',
  // A device that is slow, full or out of memory
  'Application Not Responding for at least 5000 ms',
  'tgkill',
  'database or disk is full (code 13)',
  /pthread_create \((\d+KB stack)\) failed: Try again/,
  'std::bad_alloc',
  'Could not allocate JNI Env',
];

/** Connects `errorReports` to the external services. Only production builds with a DSN start `errorReporting`. */
export function startErrorReports() {
  // The DSN must be in `settings` before this call, because a value that arrives later has no
  // effect until the function runs again.
  if (appEnvironment === 'prod' && settings.errorReportingDsn) {
    errorReporting.start({
      project: settings.errorReportingDsn,
      environment: appEnvironment,
      sampleRate: 0.1,
      tracesSampleRate: 0.0004,
      ignoreErrors,
    });
    errorReporting.setTag('bundleId', facts.appId);
  }

  registerErrorReports({
    // The attributes are set first, so that they are in place when the error is recorded.
    recordError: (error, attributes) => {
      if (attributes) crashReports.setAttributes(attributes);
      crashReports.recordError(error);
    },
    captureException: errorReporting.captureException,
    addBreadcrumb: errorReporting.addBreadcrumb,
    setUser: identifyUser,
    setBusiness: ({id, name}) => {
      analytics.setUserProperties({restaurantId: id, restaurantName: name});
      // The id is text elsewhere, but a number here: '5' becomes 5. Text that isn't numeric would
      // become NaN.
      kelvraAnalytics.setRestaurantId(Number(id));
      crashReports.setAttributes({restaurant: id, 'restaurant name': name});
      errorReporting.setTag('restaurantId', id);
    },
  });
}
