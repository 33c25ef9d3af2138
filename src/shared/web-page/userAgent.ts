import {useFeatureDisabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {currentLocale} from '@/i18n/i18n';

/** Tells the platform's pages the app's version: "OMX-ANDROID/11.20240826.1 (TH)". */
export const getOMXUserAgent = () =>
  `OMX-${facts.os.toUpperCase()}/${facts.appVersion} (${currentLocale().toUpperCase()})`;

/** Returns `WebPage` props that add `text` to the system's user agent, or replace it. */
export function useUserAgentProps(text: string) {
  const replacesSystemAgent = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');
  return replacesSystemAgent ? {userAgent: text} : {applicationNameForUserAgent: text};
}
