/*
 * Draws one section of the item form: a row for the store front if it is given, a row for each
 * loaded sales channel, and the state of loading below. The channels come from the store and the
 * item's prices from the parent; a row joins the two by channel id. Nothing is kept here: an edit
 * builds a new price or list and hands it to the parent, which has to pass it back to make it
 * visible. Prices of channels that aren't loaded have no row but stay in the list.
 */
import type {ReactNode} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {LinkButton} from '@/ui/LinkButton';
import {PriceField} from '@/ui/PriceField';
import {ShowMore} from '@/ui/ShowMore';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Orange, Space} from '@/ui/tokens';
import {ExplainChannels} from '../../editor/screens/EditMenu/ExplainChannels';
import {Section} from '../../editor/screens/EditMenu/Section';
import type {MenuMultiChannelPrice} from '../../editor/state/editMenuPage';
import {MultiChannelType} from '../channelTypes';
import {actionsMultiChannel} from '../operations/multiChannel';
import type {MultiChannel} from '../state/multiChannel';

/**
 * One shared array, so that the selector gives the same reference while nothing is loaded. A new
 * `[]` on each run would render the component again after every dispatched action.
 */
const noChannels: MultiChannel[] = [];

type Props = {
  restaurantId: number;
  openExplanation: () => void;
  /**
   * Without it, the section has no store front row.
   */
  storeFront?: MenuMultiChannelPrice;
  onChangeStoreFront: (price: MenuMultiChannelPrice) => void;
  /** The item's prices on sales channels. A deselected channel keeps its price. */
  prices: MenuMultiChannelPrice[];
  /**
   * Gets the whole new list, not just the changed price.
   */
  onChange: (prices: MenuMultiChannelPrice[]) => void;
  testID: string;
};

/** The prices of an item: at the store front, and on each sales channel of the shop. */
export function ChannelPrices({
  restaurantId,
  openExplanation,
  storeFront,
  onChangeStoreFront,
  prices,
  onChange,
  testID,
}: Props) {
  const channels = useAppSelector(({multiChannel}) => multiChannel.value?.items ?? noChannels);
  return (
    <Section
      action={
        <>
          <ExplainChannels onPress={openExplanation} />
          <LinkButton onPress={() => navigate('multiChannel')} startIcon="Add" text={t('menu.addChannel')} />
        </>
      }
      title={t('menu.saleChannel')}
    >
      <View style={styles.rows}>
        {storeFront && (
          <Row
            name={storeFront.name}
            onChange={currentPrice => onChangeStoreFront({...storeFront, currentPrice, errorMessage: undefined})}
            price={storeFront}
            testID={`${testID}_storeFront`}
          />
        )}
        {channels.map(channel => (
          <ChannelItem key={channel.id} channel={channel} prices={prices} onChange={onChange} testID={testID} />
        ))}
      </View>
      <ChannelsStatus restaurantId={restaurantId} />
    </Section>
  );
}

/** Shows that the channels are loading, "Try again" if they didn't load, or a button that loads more of them. */
function ChannelsStatus({restaurantId}: {restaurantId: number}) {
  const dispatch = useAppDispatch();
  const isLoaded = useAppSelector(({multiChannel}) => multiChannel.value !== undefined);
  const hasMore = useAppSelector(({multiChannel}) => Boolean(multiChannel.value?.nextPage));
  const isFetching = useAppSelector(({multiChannel}) => multiChannel.isFetching);
  // An empty list counts as loaded, so a shop without channels sees neither the spinner nor "Try
  // again".
  if (!isLoaded) {
    return isFetching ? (
      <ActivityIndicator color={Orange[600]} />
    ) : (
      <TryAgainLine onPress={() => dispatch(actionsMultiChannel.getMultiChannel(restaurantId))} />
    );
  }
  return (
    hasMore && (
      <ShowMore
        isBusy={isFetching}
        load={() => dispatch(actionsMultiChannel.loadMoreMultiChannel(restaurantId))}
        testID="channels_more"
      />
    )
  );
}

type ItemProps = Pick<Props, 'prices' | 'onChange' | 'testID'> & {channel: MultiChannel};

/** The row of a sales channel. */
function ChannelItem({channel: {id, name, type}, prices, onChange, testID}: ItemProps) {
  const dispatch = useAppDispatch();
  // Undefined until the channel is first ticked for this item. The row is then unticked and its
  // price locked.
  const price = prices.find(({multiChannelId}) => multiChannelId === id);
  const isActive = price?.active ?? false;

  // Finds the entry by identity and copies it with the change; the others keep their place and
  // identity. The error message is cleared with each change, as it was about the former values.
  // Without an entry for this channel, the list stays the same in content.
  const updatePrice = (changed: Partial<MenuMultiChannelPrice>) =>
    onChange(prices.map(other => (other === price ? {...other, ...changed, errorMessage: undefined} : other)));
  // "Cancel" has no handler: the tick stays, since it is read from `prices`, which only "Confirm"
  // changes.
  const askToDisable = () =>
    dispatch(
      actionsAlert.setCustomAlert(
        t('menu.alertDisableMenuOnRoamlyTitle'),
        t('menu.alertDisableMenuOnRoamlyDescription'),
        [{text: t('common.cancel')}, {text: t('common.confirm'), onPress: () => updatePrice({active: false})}],
      ),
    );
  const toggle = () => {
    // There is no entry to change yet, so one is appended. It starts active, which unlocks the
    // field for typing the still empty price.
    if (!price) {
      const newPrice = {multiChannelId: id, currentPrice: '', active: true, type: type as MultiChannelType, name};
      onChange([...prices, newPrice]);
    } else if (isActive && price.type === MultiChannelType.Roamly) {
      askToDisable();
    } else {
      // Ticks a known channel again, or unticks one that needs no confirmation. Only the flag
      // changes: a channel unticked at 50 shows 50 again when it is ticked.
      updatePrice({active: !isActive});
    }
  };
  return (
    <Row
      checkBox={
        <CheckBox accessibilityLabel={name} active={isActive} onActive={toggle} testID={`${testID}_channel_${id}`} />
      }
      name={name}
      onChange={currentPrice => updatePrice({currentPrice})}
      price={price}
      testID={`${testID}_channelPrice_${id}`}
    />
  );
}

type RowProps = {
  /**
   * Left out for the store front. Its place keeps its width, so that the names of the rows line
   * up.
   */
  checkBox?: ReactNode;
  name?: string;
  onChange: (price: string) => void;
  /**
   * The field can be edited only while this is given and active, which holds for the store front,
   * too.
   */
  price?: MenuMultiChannelPrice;
  testID: string;
};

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
  rows: {gap: Space.S8, paddingTop: Space.S8},
  row: {flexDirection: 'row', gap: Space.S12},
  check: {justifyContent: 'center', width: 24, height: 44},
  name: {flex: 1, marginTop: Space.S12},
  price: {flex: 1},
});
