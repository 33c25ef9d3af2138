import type {CoreMenuItemInMultiChannelFragment} from '@/services/graphql/types.generated';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';

/** A menu item at the price of a sales channel. */
export type ChannelItem = CoreMenuItemInMultiChannelFragment;

type MenuItem = Pick<LoadedMenuItem, 'id' | 'name' | 'offlinePrice' | 'price' | 'image'>;

/** What the channel knows of the item goes before the menu. An item that is new to it starts at its price in the shop. */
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
