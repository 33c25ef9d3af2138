import type {EachNamed} from '@/base/eachNamed';
import type {
  CoreMenuItemFieldsFragment,
  CoreMenuItemFieldsInListFragment,
  GetMenuItemByIdQuery,
  MenuItemInput,
} from '@/services/graphql/types.generated';
import type {AnswerPart} from '@/store/answerPart';

export type MenuItem = AnswerPart<GetMenuItemByIdQuery, ['my', 'business', 'menu', 'item']>;

/** An item as it is changed: the server takes it whole, and resets what a request forgets. */
export type WholeItem = EachNamed<Omit<MenuItemInput, 'partnerMenuItemId'>>;

/** What the lists show of an item. `new`: made since the menu was loaded. */
export type ListedMenuItem = Pick<
  CoreMenuItemFieldsInListFragment,
  | 'id'
  | 'name'
  | 'description'
  | 'photo'
  | 'availableStatus'
  | 'isOptionSoldOut'
  | 'deliveryAvailable'
  | 'selfPickupAvailable'
  | 'offlineAvailable'
  | 'price'
  | 'selfPickupPrice'
  | 'offlinePrice'
  | 'appliedSelfMenuPromotion'
> & {new?: boolean};

/** A choice that customers have with an item, like the size; the server calls it a property. */
export type MenuOption = CoreMenuItemFieldsFragment['properties'][number];
