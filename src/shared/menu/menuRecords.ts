import type {CoreMenuItemFieldsFragment, GetMenuItemByIdQuery} from '@/services/graphql/types.generated';

import type {AnswerPart} from '@/store/answerPart';

export type MenuItem = AnswerPart<GetMenuItemByIdQuery, ['my', 'business', 'menu', 'item']>;

/** A choice that customers have with an item, like the size; the server calls it a property. */
export type MenuOption = CoreMenuItemFieldsFragment['properties'][number];
