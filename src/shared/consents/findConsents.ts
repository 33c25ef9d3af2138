import {currentLocale} from '@/i18n/i18n';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetUserConsentsQuery, GetUserConsentsQueryVariables} from '@/services/graphql/types.generated';

import {requireUserId} from '@/store/requireUserId';
import type {AppThunk} from '@/store/types';
import type {UserConsent} from '@/store/userConsent';

/** Returns the field `my` of the response. Some thunks have to return it as a whole. */
export async function queryUserConsents(variables: GetUserConsentsQueryVariables): Promise<GetUserConsentsQuery['my']> {
  const {my} = await getGraphqlSdk().getUserConsents({locale: currentLocale(), ...variables});
  return my;
}

export const getUserConsents = async (variables: GetUserConsentsQueryVariables) =>
  (await queryUserConsents(variables)).userTermsAndConditions;

export const findConsent = (consents: UserConsent[] | null | undefined, key: string) =>
  consents?.find(({consentKey}) => consentKey === key);

export const getUserConsent = async (variables: GetUserConsentsQueryVariables, key: string) =>
  findConsent(await getUserConsents(variables), key);

/**
 * Asks the server whether the user has accepted the consent `key`, on any device. `requestedKeys`: the consents in the
 * request. Only the response about `key` counts.
 */
export const fetchIsConsentAccepted =
  (key: string, requestedKeys = [key]): AppThunk<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const consent = await getUserConsent({userId: requireUserId(getState()), consentKeys: requestedKeys}, key);
    return consent?.shouldShow === false;
  };
