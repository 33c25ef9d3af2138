import type {RefObject} from 'react';

import {execPromise} from '@/base/execPromise';
import {runWithoutUnsavedCheck} from '@/base/unsavedCheck';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {BackGuardHandle} from '@/ui/BackConfirmGuard';
import {useCancellableWait} from '@/ui/useCancellableWait';
import type {ChannelItem} from '../../channelItem';
import {actionsMultiChannel} from '../../operations/multiChannel';
import {type ChannelForm, saveChannel, saveChannelItems} from '../../operations/saveChannel';
import {eventCreateMultiChannelPage} from '../../state/createMultiChannelPage';
import type {MultiChannel} from '../../state/multiChannel';

const {setCreateMultiChannelPage} = eventCreateMultiChannelPage;

/** A new channel, which the first save creates. */
export type PendingChannel = ChannelForm & {menus: ChannelItem[]};

/** An existing channel, or a new one. */
export type ChannelOrPending =
  {channel: MultiChannel; pending?: undefined} | {channel?: undefined; pending: PendingChannel};

type Options = ChannelOrPending & {
  /** The items in the form. */
  items: ChannelItem[];
  /** The items that the channel has on the server. */
  serverItems: ChannelItem[];
  guard: RefObject<BackGuardHandle | null>;
};

/** Returns functions that save the channel with its items, or delete it. Both close the form afterwards. */
export function useChannelSaving({channel, pending, items, serverItems, guard}: Options) {
  const dispatch = useAppDispatch();
  const createdChannel = useAppSelector(({ui}) => ui.createMultiChannelPage.createdChannel);
  const [waitFor, giveUp] = useCancellableWait();

  /** If an earlier save has created the channel, but not saved its items, changes that channel. */
  const createChannel = async (form: PendingChannel) => {
    const created = await dispatch(saveChannel(form, waitFor, createdChannel));
    if (created) dispatch(setCreateMultiChannelPage({createdChannel: created, createdImageUrl: form.imageUrl}));
    return created;
  };
  const [save, isSaving] = useOneAtATime(async () => {
    const savedChannel = channel ?? (await createChannel(pending));
    if (!savedChannel) return;
    const {restaurantId} = channel ?? pending;
    const areItemsSaved = await dispatch(saveChannelItems(savedChannel.id, restaurantId, items, serverItems));
    if (!areItemsSaved) return;
    if (channel) guard.current?.back();
    // This also closes the form for the name, below this screen. That form must not ask about unsaved input, either.
    else runWithoutUnsavedCheck(() => guard.current?.navigate('multiChannel'));
  });
  const [remove, isDeleting] = useOneAtATime(async () => {
    if (!channel) return;
    const [deleted] = await execPromise(dispatch(actionsMultiChannel.deleteMultiChannel(channel.id)));
    if (deleted) guard.current?.back();
  });
  return {save, remove, isBusy: isSaving || isDeleting, giveUp};
}
