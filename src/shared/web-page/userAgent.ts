import {useFeatureDisabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {currentLocale} from '@/i18n/i18n';

/** By which the platform's pages know the app: "OMX-ANDROID/11.20240826.1 (TH)". */
export const getOMXUserAgent = () =>
  `OMX-${facts.os.toUpperCase()}/${facts.appVersion} (${currentLocale().toUpperCase()})`;

/** The settings of a web page that names the app behind the system's user agent, or in its place. */
export function useAppInUserAgent(text: string) {
  const isAlone = useFeatureDisabled('dpq.omx-app.extended-user-agent.disabled');
  return isAlone ? {userAgent: text} : {applicationNameForUserAgent: text};
}
