/*
 * Renders the top of a channel's price form: the name, the number of items, the buttons and the
 * titles of the columns. Until a new channel is created there is no `channel`, so the pencil and
 * the buttons are left out, but the name can still be pressed if there is a handler. The parent
 * owns the data and does the deleting; only the question before it is asked here, through the
 * alert in the store.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';
import type {ChannelItem} from '../../channelItem';
import {MultiChannelType} from '../../channelTypes';
import type {MultiChannel} from '../../state/multiChannel';
import {PickButton} from './PickButton';

type Props = {
  /** Undefined if the channel isn't created yet. */
  channel?: MultiChannel;
  /**
   * Also the title of the last column, with the currency sign after it.
   */
  name: string;
  /**
   * For a channel that isn't created yet, the parent passes the number of picked items.
   */
  numberOfItems: number;
  /** Opens the form for the name and the photo. Undefined if staff can't change them. */
  onPressName?: () => void;
  /** The items in the form. Undefined until they have loaded. */
  items?: ChannelItem[];
  /**
   * Runs only after staff have confirmed the alert.
   */
  onDelete: () => void;
};

/** The name of the channel, its buttons and the column titles, above the list of items. */
export const Header = ({channel, name, numberOfItems, onPressName, items, onDelete}: Props) => (
  <View>
    <View style={styles.head}>
      <TouchableOpacity
        disabled={!onPressName}
        onPress={onPressName}
        style={styles.row}
        testID="manageMultiChannel_name"
      >
        <AppText fontWeight="Bold" fontSize="S18" style={styles.name}>
          {name}
        </AppText>
        {channel && onPressName && <Icon name="Pencil" width={20} height={20} color={Orange[600]} />}
      </TouchableOpacity>
      <AppText color={Gray[550]}>{t('manageMultiChannel.delivery', {value: numberOfItems})}</AppText>
      {channel && (
        <View style={styles.row}>
          {channel.type !== MultiChannelType.Roamly && <DeleteButton name={name} onDelete={onDelete} />}
          <PickButton items={items} restaurantId={channel.restaurantId} />
        </View>
      )}
    </View>
    <View style={styles.band} />
    <View style={[styles.row, styles.columns]}>
      <AppText fontWeight="Bold" style={styles.items}>
        {t('manageMultiChannel.items')}
      </AppText>
      <AppText fontWeight="Bold" textAlign="center" style={styles.price}>
        {t('manageMultiChannel.storefront')}
      </AppText>
      <AppText fontWeight="Bold" numberOfLines={1} textAlign="center" style={styles.price}>
        {`${name}(฿)`}
      </AppText>
    </View>
  </View>
);

/**
 * Left out for the Roamly channel, which can't be deleted here.
 */
function DeleteButton({name, onDelete}: {name: string; onDelete: () => void}) {
  const dispatch = useAppDispatch();
  // The order of the buttons matters to the tests, which confirm by pressing the one at index 1.
  const askToDelete = () =>
    dispatch(
      actionsAlert.setCustomAlert(
        t('manageMultiChannel.deleteAlertTitle'),
        t('manageMultiChannel.deleteAlertDescription', {value: name}),
        [{text: t('common.cancel')}, {text: t('common.delete'), onPress: onDelete}],
      ),
    );
  return (
    <AppButton
      mode="flat"
      size="small"
      onPress={askToDelete}
      startIcon={<Icon name="Bin" width={16} height={16} color={Gray[700]} />}
      text={t('manageMultiChannel.deleteChannel')}
      testID="manageMultiChannel_delete"
    />
  );
}

/**
 * `columns` comes after `row` in the style array, so its `nowrap` wins and the titles stay on one
 * line. Apart from gaps and padding, the widths are split 3:1:1: of 300 points, the items get 180
 * and each price 60.
 */
const styles = StyleSheet.create({
  head: {gap: Space.S8, padding: Space.S16},
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S8},
  name: {flexShrink: 1},
  band: {height: 8, backgroundColor: Gray[50]},
  columns: {flexWrap: 'nowrap', paddingHorizontal: Space.S16, paddingTop: Space.S16},
  items: {flex: 3},
  price: {flex: 1},
});
