import type {AllFieldsWritten} from '@/base/allFieldsWritten';
import type {
  CoreMenuItemFieldsFragment,
  CoreMenuItemFieldsInListFragment,
  GetMenuItemByIdQuery,
  MenuItemInput,
} from '@/services/graphql/types.generated';
import type {ResponsePart} from '@/store/responsePart';

/** The full record of an item. */
export type MenuItem = ResponsePart<GetMenuItemByIdQuery, ['my', 'business', 'menu', 'item']>;

/** An item in an update. Every field is required, since the server resets missing ones. */
export type WholeItem = AllFieldsWritten<Omit<MenuItemInput, 'partnerMenuItemId'>>;

/** The fields of an item that lists show. `new`: created since the menu was loaded. */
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

/** An option of an item, such as the size. The server calls it a property, and its choices values. */
export type MenuOption = CoreMenuItemFieldsFragment['properties'][number];
