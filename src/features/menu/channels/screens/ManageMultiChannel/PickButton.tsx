import {useState} from 'react';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {findMenuItemById} from '@/shared/menu/menuLists';
import type {LoadedMenuItem} from '@/shared/menu/state/menu';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';
import {type ChannelItem, mapMenuOfMultiChannel} from '../../channelItem';
import {eventManageMultiChannelPage} from '../../state/manageMultiChannelPage';

type Props = {
  /** The items in the form. Undefined until they have loaded. */
  items?: ChannelItem[];
  restaurantId: number;
};

/** Lets staff choose which items the channel has. */
export function PickButton({items, restaurantId}: Props) {
  const dispatch = useAppDispatch();
  /** All items that the form had so far. If staff remove one and add it again, it gets its price back. */
  const [earlierItems, setEarlierItems] = useState<ChannelItem[]>([]);
  const pick = () => {
    if (!items) return;
    const knownItems = [...items, ...earlierItems.filter(({menu}) => !items.some(item => item.menu.id === menu.id))];
    setEarlierItems(knownItems);
    navigate('selectMultipleMenu', {
      businessId: restaurantId,
      menuIds: items.map(({menu}) => menu.id),
      onSave: (ids: string[], menuItems: LoadedMenuItem[]) => {
        const menuPrices = ids.flatMap(id => {
          const menuItem = findMenuItemById(menuItems, id);
          return knownItems.find(({menu}) => menu.id === id) ?? (menuItem ? toAddedItem(menuItem) : []);
        });
        dispatch(eventManageMultiChannelPage.setManageMultiChannelPage({menuPrices}));
        return true;
      },
    });
  };
  return (
    <AppButton
      mode="flat"
      size="small"
      onPress={pick}
      startIcon={<Icon name="Add" width={16} height={16} color={Gray[700]} />}
      text={t('manageMultiChannel.addOrRemoveMenu')}
      testID="manageMultiChannel_pick"
    />
  );
}

/** An item that staff add here starts at its delivery price, not at its store front price. */
function toAddedItem(menuItem: LoadedMenuItem): ChannelItem {
  const {channel, menu} = mapMenuOfMultiChannel({menuItem});
  return {channel: {...channel, channelPrice: menuItem.price?.exact ?? 0}, menu};
}
