import type {GetUserConsentsQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from './answerPart';

/** Whether the user has given one consent, such as to the terms. `shouldShow`: the app has to ask the user now. */
export type UserConsent = AnswerPart<GetUserConsentsQuery, ['my', 'userTermsAndConditions', number]>;

export type ConsentState = {value?: UserConsent; isFetching: boolean};
