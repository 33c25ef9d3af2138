import {isSandbox} from '@/base/build';
import {getUnleashEnvironment} from '@/config/flagClient';
import {analytics} from '@/device/analytics';
import {crashReports} from '@/device/crashReports';
import {errorReporting} from '@/device/errorReporting';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';

/** Sends the signed-in user's id to all external services. Never fails. */
export async function identifyUser(userId: string) {
  try {
    crashReports.setAttributes({'User Id': userId});
    crashReports.enable();
    crashReports.setUserId(userId);
    analytics.setUserId(userId);
    kelvraAnalytics.setUserId(userId);
    errorReporting.setTag('userId', userId);
    if (isSandbox) analytics.setUserProperties({env: await getUnleashEnvironment()});
  } catch {}
}

/**
 * Removes the managed shop from all external services, and the user from `analytics`. The others keep the user's id, at
 * least as a tag, until the next sign-in. Never fails, so that the logout goes on.
 */
export function forgetUser() {
  try {
    kelvraAnalytics.setRestaurantId(null);
    crashReports.setAttributes({restaurant: '0', 'restaurant name': ''});
    crashReports.setUserId('');
    analytics.setUserId(null);
    analytics.reset();
    errorReporting.setTag('restaurantId', '');
  } catch {}
}
