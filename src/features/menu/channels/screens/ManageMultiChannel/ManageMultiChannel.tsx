import {useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate, runWithoutUnsavedCheck} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Saving, useCancellableWait} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import type {ChannelItem} from '../../channelItem';
import {MultiChannelType} from '../../channelTypes';
import {RedirectTo} from '../../components/RedirectTo';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {type ChannelForm, saveChannel, saveChannelItems} from '../../operations/saveChannel';
import {eventCreateMultiChannelPage} from '../../state/createMultiChannelPage';
import type {MultiChannel} from '../../state/multiChannel';
import {Header} from './Header';
import {MenuPriceItem} from './MenuPriceItem';
import {useChannelItems} from './useChannelItems';

const {setCreateMultiChannelPage} = eventCreateMultiChannelPage;

type PendingChannel = ChannelForm & {menus: ChannelItem[]};

type Params = {
  multiChannel?: MultiChannel;
  /** A new channel, which the first save creates. */
  createMultiChannelPending?: PendingChannel;
};

type FormProps = {channel: MultiChannel; pending?: undefined} | {channel?: undefined; pending: PendingChannel};

function PriceForm({channel, pending}: FormProps) {
  const dispatch = useAppDispatch();
  const guard = useRef<BackGuardHandle>(null);
  const {restaurantId, name, menus} = channel ?? pending;
  const {items, serverItems, state, retry, isChanged} = useChannelItems(channel, menus);
  const isLoaded = state === 'loaded';
  const createdChannel = useAppSelector(({ui}) => ui.createMultiChannelPage.createdChannel);

  const [waitFor, giveUp] = useCancellableWait();
  /** If an earlier save has created the channel, but couldn't save its items, changes this `createdChannel`. */
  const createChannel = async (form: PendingChannel) => {
    const created = await dispatch(saveChannel(form, waitFor, createdChannel));
    if (created) dispatch(setCreateMultiChannelPage({createdChannel: created, createdImageUrl: form.imageUrl}));
    return created;
  };
  const [save, isSaving] = useOneAtATime(async () => {
    const savedChannel = channel ?? (await createChannel(pending));
    if (!savedChannel) return;
    const areItemsSaved = await dispatch(saveChannelItems(savedChannel.id, restaurantId, items, serverItems));
    if (!areItemsSaved) return;
    if (channel) guard.current?.back();
    else runWithoutUnsavedCheck(() => guard.current?.navigate('multiChannel'));
  });
  const [remove, isDeleting] = useOneAtATime(async () => {
    if (!channel) return;
    const [deleted] = await execPromise(dispatch(actionsMultiChannel.deleteMultiChannel(channel.id)));
    if (deleted) guard.current?.back();
  });
  const saveOrRetry = () => {
    if (isLoaded) save();
    else if (state === 'failed') retry();
  };
  // If the response to a new name was lost, the store has the new name, but the route params don't.
  const listedChannel = useAppSelector(({multiChannel}) =>
    multiChannel.value?.items?.find(({id}) => id === channel?.id),
  );
  const openName = () => navigate('createMultiChannel', {multiChannel: listedChannel ?? channel});
  const mayRename = channel?.type !== MultiChannelType.Roamly;
  return (
    <CustomSafeAreaView style={styles.page} testID="manageMultiChannel_page">
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving onGiveUp={giveUp} visible={isSaving || isDeleting} />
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
  // A deep link that opens the screen again has no channel. Then the form stays as it is.
  const [{multiChannel, createMultiChannelPending: pending}, setOpened] = useState(params);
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
