import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';

import type {ResponsePart} from './responsePart';

/** The user's answer to terms and conditions. `shouldShow`: the app has to ask now. */
export type UserConsent = ResponsePart<GetUserConsentsQuery, ['my', 'userTermsAndConditions', number]>;

export type ConsentState = {value?: UserConsent; isFetching: boolean};
