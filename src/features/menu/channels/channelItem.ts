import type {CoreMenuItemInMultiChannelFragment} from '@/services/graphql/types.generated';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';

/** A menu item with its price on a sales channel. `menuId`: the id of the item. */
export type ChannelItem = CoreMenuItemInMultiChannelFragment;

type MenuItem = Pick<LoadedMenuItem, 'id' | 'name' | 'offlinePrice' | 'price' | 'image'>;

/**
 * Returns a menu item with its price on a sales channel.
 * - `stored`: the item as the channel has it. Its values are preferred to those of `menuItem`.
 * - Without it, the item is new there, and gets its store front price, or else its delivery price.
 */
export function mapMenuOfMultiChannel({
  stored,
  menuItem,
}: {stored: ChannelItem; menuItem?: MenuItem | null} | {stored?: null; menuItem: MenuItem}): ChannelItem {
  const {id, name} = stored ? {id: stored.channel.menuId, name: stored.menu.name} : menuItem;
  const offlinePrice = stored?.menu.offlinePrice ?? menuItem?.offlinePrice;
  const price = stored?.menu.price ?? menuItem?.price;
  const image = stored?.menu.image ?? menuItem?.image;
  return {
    channel: {
      menuId: id,
      active: stored?.channel.active ?? true,
      channelPrice: stored?.channel.channelPrice ?? menuItem?.offlinePrice?.exact ?? menuItem?.price?.exact ?? 0,
    },
    menu: {id, name, offlinePrice, price, image},
  };
}
