import type {BUSINESS_TYPE} from '@/base/constants/businesses';
import type {GetBusinessQuery} from '@/services/graphql/types.generated';

import type {ResponsePart} from './responsePart';

/** One shop of the user: a restaurant, a mart (grocery shop) or a cloud kitchen. */
export type Business = ResponsePart<GetBusinessQuery, ['my', 'business']>;

export type BusinessPage = {data: Business[]; nextPage?: string | null};

/** The values of `businessInformation.uiMode`. */
export type BusinessUiMode = keyof typeof BUSINESS_TYPE;

/** The mode of the app. "FOOD" includes marts. "": not chosen yet. */
export type BusinessMode = 'FOOD' | 'CLOUD_KITCHEN' | '';
