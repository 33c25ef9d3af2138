/*
 * Shows the items of a sales channel with their prices, for an existing channel or for one that
 * the first save will create. The screen picks the channel from the route params, or redirects to
 * the list if there is none. The form then takes its items from one hook and passes them to
 * another that saves them, and both the guard against losing input and the saving share one
 * handle. Until the items have loaded, prices can't be edited or saved.
 */
import {useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useAppSelector} from '@/store/hooks';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {MultiChannelType} from '../../channelTypes';
import {RedirectTo} from '../../components/RedirectTo';
import type {MultiChannel} from '../../state/multiChannel';
import {Header} from './Header';
import {MenuPriceItem} from './MenuPriceItem';
import {useChannelItems} from './useChannelItems';
import {type ChannelOrPending, type PendingChannel, useChannelSaving} from './useChannelSaving';

/**
 * Both are optional because a deep link may bring neither.
 */
type Params = {
  multiChannel?: MultiChannel;
  /** A new channel, which the first save creates. */
  createMultiChannelPending?: PendingChannel;
};

/**
 * Takes either a channel or a pending one. For a pending one, the name and the picked items come
 * from the route params.
 */
function PriceForm(props: ChannelOrPending) {
  const {channel, pending} = props;
  const guard = useRef<BackGuardHandle>(null);
  const {name, menus} = channel ?? pending;
  const {items, serverItems, state, retry, isChanged} = useChannelItems(channel, menus);
  const isLoaded = state === 'loaded';
  const {save, remove, isBusy, giveUp} = useChannelSaving({...props, items, serverItems, guard});
  // One button serves both cases: it saves loaded items, or loads them again after a failure.
  // While they are loading, a press does nothing.
  const saveOrRetry = () => {
    if (isLoaded) save();
    else if (state === 'failed') retry();
  };
  // If the response to a new name was lost, the store has the new name, but the route params don't.
  const listedChannel = useAppSelector(({multiChannel}) =>
    multiChannel.value?.items?.find(({id}) => id === channel?.id),
  );
  // For a new channel, this returns to the form for its name, which is still open below.
  const openName = () => navigate('createMultiChannel', {multiChannel: listedChannel ?? channel});
  // A pending channel has no type yet, so it can be renamed.
  const mayRename = channel?.type !== MultiChannelType.Roamly;
  return (
    <CustomSafeAreaView style={styles.page} testID="manageMultiChannel_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving onGiveUp={giveUp} visible={isBusy} />
      <FlatList
        contentContainerStyle={styles.list}
        data={items}
        keyExtractor={item => item.channel.menuId}
        ListEmptyComponent={isLoaded ? null : <WaitingPage hasFailed={state === 'failed'} retry={retry} />}
        ListHeaderComponent={
          <Header
            channel={channel}
            items={isLoaded ? items : undefined}
            name={name}
            numberOfItems={channel?.numberOfItems ?? menus.length}
            onDelete={remove}
            onPressName={mayRename ? openName : undefined}
          />
        }
        renderItem={({item}) => <MenuPriceItem item={item} editable={isLoaded} />}
        renderScrollComponent={props => <KeyboardForm {...props} />}
        windowSize={5}
      />
      <ButtonBar onPress={saveOrRetry} testID="manageMultiChannel_save" />
    </CustomSafeAreaView>
  );
}

/** The items of a sales channel and their prices. */
const ManageMultiChannel: Screen<Params> = ({route: {params}}) => {
  // A deep link that opens the screen again has no channel. Then keep the channel that is shown.
  const [{multiChannel, createMultiChannelPending: pending}, setOpened] = useState(params);
  // Params without a channel id never replace what is shown. For another channel, the state is set
  // during render, so React renders again at once. After that `multiChannel` is the object from
  // the params, so the condition is false and there is no loop. The `key` on the form gives a
  // channel with another id a fresh form, so typed prices don't carry over.
  const hasNewChannel = params.multiChannel?.id !== undefined && params.multiChannel !== multiChannel;
  if (hasNewChannel) setOpened(params);
  return (
    <PermissionGuard scope="MENU_EDIT">
      {multiChannel?.id && <PriceForm key={multiChannel.id} channel={multiChannel} />}
      {pending?.menus && <PriceForm pending={pending} />}
      {!multiChannel?.id && !pending?.menus && <RedirectTo name="multiChannel" />}
    </PermissionGuard>
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, paddingBottom: Space.S16},
});

export default ManageMultiChannel;
