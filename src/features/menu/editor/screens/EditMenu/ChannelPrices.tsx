/*
 * Renders a price row for the store front and one for each loaded sales channel, and writes edits
 * straight into the item form. The rows keep no state of their own: they read the form fields
 * through useItemFields and send changed copies back through useChangeItem. The channels come from
 * the store, while their prices come from the form, so the two are joined by channel id. A channel
 * without a price in the form still gets a row, unticked and locked.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {Orange, Space} from '@/ui/tokens';
import {MultiChannelType} from '../../../channels/channelTypes';
import {LoadMoreChannels} from '../../../channels/components/LoadMoreChannels';
import type {MultiChannel} from '../../../channels/state/multiChannel';
import type {MenuMultiChannelPrice} from '../../state/editMenuPage';
import {useChangeItem, useItemFields} from '../../useItemForm';
import {ExplainChannels} from './ExplainChannels';
import {Section} from './Section';

/**
 * One shared array, because a new [] in the selector would differ at each call and make the
 * component render again for nothing.
 */
const none: MultiChannel[] = [];

/** The price at the store front, and on each sales channel of the shop's own. */
export function ChannelPrices({explain, restaurantId}: {explain: () => void; restaurantId: number}) {
  const channels = useAppSelector(({multiChannel}) => multiChannel.value?.items ?? none);
  return (
    <Section
      action={
        <>
          <ExplainChannels onPress={explain} />
          <AppButton
            mode="text"
            size="small"
            onPress={() => navigate('multiChannel')}
            startIcon={<Icon name="Add" width={16} height={16} color={Orange[600]} />}
            text={t('menu.addChannel')}
            textStyle={styles.orange}
          />
        </>
      }
      title={t('menu.saleChannel')}
    >
      <View style={styles.rows}>
        <StoreFrontPrice />
        {channels.map(channel => (
          <ChannelItem key={channel.id} channel={channel} />
        ))}
      </View>
      <LoadMoreChannels restaurantId={restaurantId} />
    </Section>
  );
}

function StoreFrontPrice() {
  // Hooks have to run before the early return below, since React expects the same hooks in each
  // render.
  const change = useChangeItem();
  const {storeFrontChannelPrice: price} = useItemFields('storeFrontChannelPrice');
  if (!price) return null;
  // The store front price is also the offline price of the item, so both fields change together.
  // If staff type 50, currentPrice and offlinePrice.value both become '50', and the old error goes
  // away.
  const set = (currentPrice: string) =>
    change({
      storeFrontChannelPrice: {...price, currentPrice, errorMessage: undefined},
      offlinePrice: {value: currentPrice},
    });
  return <Row name={price.name} onChange={set} price={price} testID="editMenu_storeFront" />;
}

function ChannelItem({channel: {id, name, type}}: {channel: MultiChannel}) {
  const dispatch = useAppDispatch();
  const change = useChangeItem();
  const {menuMultiChannelPrices: prices} = useItemFields('menuMultiChannelPrices');
  // Undefined until the channel is first ticked, which counts as inactive.
  const price = prices.find(({multiChannelId}) => multiChannelId === id);
  const isActive = price?.active ?? false;

  // Replaces the entry of this channel and keeps the other entries as they are. The match is by
  // identity, so it needs the object found in the same prices array. Without an entry nothing
  // matches and the prices stay the same. A change also clears the error of the entry.
  const set = (changed: Partial<MenuMultiChannelPrice>) =>
    change({
      menuMultiChannelPrices: prices.map(other =>
        other === price ? {...other, ...changed, errorMessage: undefined} : other,
      ),
    });
  // Cancel has no handler, so the price stays active unless staff confirm.
  const askToDisable = () =>
    dispatch(
      actionsAlert.setCustomAlert(
        t('menu.alertDisableMenuOnRoamlyTitle'),
        t('menu.alertDisableMenuOnRoamlyDescription'),
        [{text: t('common.cancel')}, {text: t('common.confirm'), onPress: () => set({active: false})}],
      ),
    );
  // The first tick adds an active entry with an empty price. Later ticks flip the active flag and
  // keep the typed price: 200, switched off and on again, is still 200. Switching off Roamly goes
  // through the question above, but switching it on doesn't.
  const toggle = () => {
    const added = {multiChannelId: id, currentPrice: '', active: true, type: type as MultiChannelType, name};
    if (!price) change({menuMultiChannelPrices: [...prices, added]});
    else if (isActive && price.type === MultiChannelType.Roamly) askToDisable();
    else set({active: !isActive});
  };
  return (
    <Row
      checkBox={
        <CheckBox accessibilityLabel={name} active={isActive} onActive={toggle} testID={`editMenu_channel_${id}`} />
      }
      name={name}
      onChange={currentPrice => set({currentPrice})}
      price={price}
      testID={`editMenu_channelPrice_${id}`}
    />
  );
}

type RowProps = {
  checkBox?: ReactNode;
  name?: string;
  onChange: (price: string) => void;
  price?: MenuMultiChannelPrice;
  testID: string;
};

/**
 * The price can be typed only while its entry is active. The box for the tick keeps its width even
 * when empty, so the store front row lines up with the channel rows.
 */
const Row = ({checkBox, name, onChange, price, testID}: RowProps) => (
  <View style={styles.row}>
    <View style={styles.check}>{checkBox}</View>
    <AppText style={styles.name}>{name}</AppText>
    <PriceField
      $errorMessage={price?.errorMessage}
      $label={t('menu.menu_price')}
      $startIcon={<AppText>฿</AppText>}
      editable={price?.active ?? false}
      onChangeText={onChange}
      style={styles.price}
      testID={testID}
      value={price?.currentPrice}
    />
  </View>
);

const styles = StyleSheet.create({
  orange: {color: Orange[600]},
  rows: {gap: Space.S8, paddingTop: Space.S8},
  row: {flexDirection: 'row', gap: Space.S12},
  check: {justifyContent: 'center', width: 24, height: 44},
  name: {flex: 1, marginTop: Space.S12},
  price: {flex: 1},
});
