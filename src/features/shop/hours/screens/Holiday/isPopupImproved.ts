import {isFeatureFlagEnabled} from '@/config/flags';

/**
 * With this feature flag, the popup about the public holiday asks until a holiday is saved. Without the flag, it only
 * asks until this form opens.
 */
export const isPopupImproved = () => isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version');
