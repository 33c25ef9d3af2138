import type {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {GetBusinessQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from './answerPart';

/** One shop of the user as the server describes it: a restaurant, a mart or a cloud kitchen. */
export type Business = AnswerPart<GetBusinessQuery, ['my', 'business']>;

export type BusinessPage = {data: Business[]; nextPage?: string | null};

/** What `businessInformation.uiMode` of a business can be. */
export type BusinessUiMode = keyof typeof BUSINESS_TYPE;

/** The mode the app runs in: "FOOD" stands for restaurants and marts together, the empty text for none chosen yet. */
export type BusinessMode = 'FOOD' | 'CLOUD_KITCHEN' | '';
