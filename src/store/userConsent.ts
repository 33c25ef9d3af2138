import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from './answerPart';

/** The user's answer to a consent. `shouldShow`: the app has to ask now. */
export type UserConsent = AnswerPart<GetUserConsentsQuery, ['my', 'userTermsAndConditions', number]>;

export type ConsentState = {value?: UserConsent; isFetching: boolean};
