import {isFeatureFlagEnabled} from '@/config/flags';

/**
 * If staff answer the popup about the public holiday with "close", this form opens. With this feature flag, the popup
 * then asks again until a holiday is saved. Without the flag, it stops asking when the form opens.
 */
export const isPopupImproved = () => isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version');
