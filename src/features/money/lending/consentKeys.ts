import {behaviorConsentKey, dataSharingKey} from '@/store/state/pdpa';

/** The user's consents that lending reads, by their names on the server. */
export const consentKeys = {
  dataSharingKey,
  termOfServiceKey: 'omx-co-lending-terms-of-service',
  personalConsentKey: 'omx-personalization-consent',
  /** Unused. */
  behaviorConsentKey,
} as const;
