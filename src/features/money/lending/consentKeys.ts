import {behaviorConsentKey, dataSharingKey} from '@/store/state/pdpa';

/** The server's keys for the user's consents that loans need. */
export const consentKeys = {
  dataSharingKey,
  termOfServiceKey: 'omx-co-lending-terms-of-service',
  personalConsentKey: 'omx-personalization-consent',
  /** Unused. */
  behaviorConsentKey,
} as const;
