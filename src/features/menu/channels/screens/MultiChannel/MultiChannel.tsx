/*
 * Shows the sales channels of the managed shop and leads to the screens that create or edit one.
 * Loading and paging don't return rows to this component: they dispatch operations for the shop,
 * and the list renders what the `multiChannel` slice holds. A channel that another screen adds,
 * changes or removes in that slice therefore shows here without a new request.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {actionsMultiChannel} from '../../operations/multiChannel';
import type {MultiChannel as Channel} from '../../state/multiChannel';

/** The list of the shop's sales channels. */
export default function MultiChannel() {
  const dispatch = useAppDispatch();
  // Undefined if there is no managed shop. Both loaders below then skip their request.
  const businessId = useShopIfManaged()?.id;
  // Undefined until a list is in the store, which differs from an empty list of a shop without
  // channels.
  const channels = useAppSelector(({multiChannel}) => multiChannel.value?.items);

  // `businessId` is the dependency, so the first page belongs to the current shop and not to the
  // one before it.
  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsMultiChannel.getMultiChannel(businessId));
  }, [businessId]);
  // Needs the same check as the first load, because the operation takes the shop's id.
  const nextPageProps = useNextPageProps(channels, async () => {
    if (businessId) await dispatch(actionsMultiChannel.loadMoreMultiChannel(businessId));
  });
  return (
    <CustomSafeAreaView style={styles.page} testID="multiChannel_page">
      <FlatList
        contentContainerStyle={styles.list}
        data={channels}
        keyExtractor={({id}) => id}
        ListEmptyComponent={
          <NoRows isFetching={isLoading} hasFailed={hasFailed} retry={load}>
            {null}
          </NoRows>
        }
        ListHeaderComponent={<AppText color={Gray[550]}>{t('multiChannel.setItemPrice')}</AppText>}
        renderItem={({item}) => <MultiChannelItem channel={item} />}
        {...nextPageProps}
      />
      <ButtonBar
        mode="secondary"
        onPress={() => navigate('createMultiChannel')}
        startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
        text={t('multiChannel.createChannel')}
        testID="multiChannel_create"
      />
    </CustomSafeAreaView>
  );
}

/**
 * Passes the whole channel on as a parameter, so the next screen has its name and photo at once.
 * Its items may still be missing there, and that screen requests them by id.
 */
const MultiChannelItem = ({channel}: {channel: Channel}) => (
  <TouchableOpacity
    onPress={() => navigate('manageMultiChannel', {multiChannel: channel})}
    style={styles.channel}
    testID={`multiChannel_${channel.id}`}
  >
    <MenuPhoto url={channel.image?.smallUrl} size={64} />
    <View style={styles.text}>
      <AppText fontWeight="Bold">{channel.name}</AppText>
      <AppText color={Gray[550]}>{t('multiChannel.items', {value: channel.numberOfItems})}</AppText>
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray[50]},
  list: {...Column.List, gap: Space.S12, padding: Space.S16},
  channel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  text: {flex: 1, gap: Space.S4},
});
