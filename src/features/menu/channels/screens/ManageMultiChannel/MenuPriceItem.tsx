/*
 * Renders one row of a channel's price form and writes the typed price back to the store. The row
 * keeps no price of its own: `PriceField` shows `channel.channelPrice`, a change dispatches
 * `changePrice`, and the new `menuPrices` list comes back to the row as a new `item`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {memo} from '@/ui/memo';
import {PriceField} from '@/ui/PriceField';
import {Space} from '@/ui/tokens';
import type {ChannelItem} from '../../channelItem';
import {eventManageMultiChannelPage} from '../../state/manageMultiChannelPage';

/**
 * Reads the list when it is dispatched, not when the row rendered, so an edit builds on earlier
 * edits of other rows.
 */
const changePrice =
  (menuId: string, channelPrice: number): AppThunk =>
  (dispatch, getState) => {
    // Only the matching item is copied. The others keep their identity, so their rows receive the
    // same `item` as before. An unknown `menuId` changes no price.
    const menuPrices = getState().ui.manageMultiChannelPage.menuPrices.map(item =>
      item.channel.menuId === menuId ? {...item, channel: {...item.channel, channelPrice}} : item,
    );
    dispatch(eventManageMultiChannelPage.setManageMultiChannelPage({menuPrices}));
  };

/**
 * `editable` only reaches the price field. The photo, the name and the store front price are for
 * display.
 */
type Props = {item: ChannelItem; editable: boolean};

/** An item with its store front price, and a field for its price on the channel. */
export const MenuPriceItem = memo(function MenuPriceItem({item: {channel, menu}, editable}: Props) {
  const dispatch = useAppDispatch();
  return (
    <View style={styles.row}>
      <View style={styles.item}>
        <MenuPhoto url={menu.image?.smallUrl} size={48} />
        <AppText style={styles.name}>{menu.name.primary}</AppText>
      </View>
      <AppText textAlign="center" style={styles.price}>
        {menu.offlinePrice?.exact ?? menu.price?.exact ?? 0}
      </AppText>
      <PriceField
        $containerStyle={styles.box}
        $inputStyle={styles.input}
        accessibilityLabel={`${menu.name.primary} ${t('menu.menu_price')}`}
        editable={editable}
        onChangePrice={price => dispatch(changePrice(channel.menuId, price))}
        style={styles.price}
        testID={`manageMultiChannel_price${channel.menuId}`}
        value={channel.channelPrice}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, paddingHorizontal: Space.S16, paddingTop: Space.S12},
  item: {flex: 3, flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
  price: {flex: 1},
  // Little padding, so that the price fits into the narrow column.
  box: {paddingHorizontal: Space.S4},
  input: {textAlign: 'center'},
});
