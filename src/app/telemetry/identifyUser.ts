import {isSandbox} from '@/base/build';
import {getUnleashEnvironment} from '@/config/flagClient';
import {analytics} from '@/device/analytics';
import {crashReports} from '@/device/crashReports';
import {errorReporting} from '@/device/errorReporting';
import {kelvraAnalytics} from '@/services/analytics/kelvraAnalytics';

/** Names the signed-in user to every outside service. A failure stays here: nobody waits for telemetry. */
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
