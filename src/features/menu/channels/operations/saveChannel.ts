import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import type {MultiChannelInput} from '@/services/graphql/types.generated';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import type {WaitFor} from '@/ui/Saving';
import type {ChannelItem} from '../channelItem';
import type {MultiChannel} from '../state/multiChannel';
import {actionsMultiChannel} from './multiChannel';

/** The input for the name and the photo of a channel. `id`: the `useId()` of its form. */
export type ChannelForm = {id: string; restaurantId: number; name: string; imageUrl: string};

const photoIdOf = ({image}: Pick<MultiChannel, 'image'>) => (Number(image?.id) === 0 ? undefined : image?.id);

const uploadPhoto =
  ({imageUrl, restaurantId}: ChannelForm): AppThunk<Promise<string | undefined>> =>
  async dispatch => {
    const upload = actionsMultiChannel.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.MULTI_CHANNEL, restaurantId);
    const [photo] = await execPromise(dispatch(upload));
    return photo && String(photo.id);
  };

const changeChannel = (
  formId: string,
  opened: MultiChannel,
  edited: MultiChannelInput,
  toRequest: (channel: MultiChannel) => MultiChannelInput,
) =>
  saveMergedChanges({
    formId,
    read: actionsMultiChannel.getMultiChannelById(opened.restaurantId, opened.id),
    opened,
    edited,
    toRequest,
    send: request => actionsMultiChannel.multiChannelUpdate(opened.id, request),
    reload: () => actionsMultiChannel.getMultiChannel(opened.restaurantId),
  });

/**
 * Creates a channel, or changes `channel`. Returns the saved channel, or undefined after a failure. If only the photo
 * fails to upload, the channel is saved without it. `waitFor`: lets the user give up during the upload.
 */
export const saveChannel =
  (form: ChannelForm, waitFor: WaitFor, channel?: MultiChannel): AppThunk<Promise<MultiChannel | undefined>> =>
  async (dispatch, getState) => {
    const {restaurantId, name, imageUrl} = form;
    const userId = selectUserId(getState());
    if (!userId) return undefined;
    const isNewPhoto = imageUrl !== '' && imageUrl !== channel?.image?.largeUrl;
    // An object, since `waitFor` resolves with `undefined` if the user gives up.
    const upload = isNewPhoto
      ? await waitFor(dispatch(uploadPhoto(form)).then(photoId => ({photoId})))
      : {photoId: undefined};
    if (!upload) return undefined;
    const newPhotoId = upload.photoId;

    const toInput = (channelName: string, photoId?: string) => {
      return {restaurantId, name: channelName, delivery: true, takeAway: true, userId, photoId};
    };
    const toRequest = (stored: MultiChannel) => toInput(stored.name, photoIdOf(stored));
    const save =
      (opened?: MultiChannel): AppThunk<Promise<MultiChannel | undefined>> =>
      async () => {
        const request = opened
          ? changeChannel(form.id, opened, toInput(name, newPhotoId ?? photoIdOf(opened)), toRequest)
          : actionsMultiChannel.multiChannelCreate(toInput(name, newPhotoId));
        return (await dispatch(request)).multiChannel ?? undefined;
      };
    const create = createRecordOnce({
      formId: form.id,
      read: () => actionsMultiChannel.readMultiChannels(restaurantId),
      edited: {restaurantId, name},
      photo: newPhotoId && imageUrl,
      toRequest: (stored: MultiChannel) => ({restaurantId, name: stored.name}),
      save,
      reload: () => actionsMultiChannel.getMultiChannel(restaurantId),
    });
    const [saved] = await execPromise(dispatch(channel ? save(channel) : create));
    return saved;
  };

/** Saves the items of a channel. `opened`: its items when the form was filled. Returns true if they are saved. */
export const saveChannelItems =
  (channelId: string, restaurantId: number, items: ChannelItem[], opened: ChannelItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return false;
    const toRequest = (channelItems: ChannelItem[]) => {
      const menus = channelItems.map(({channel: {menuId, channelPrice, active}}) => {
        return {id: menuId, price: channelPrice, active};
      });
      return {channelId, menus};
    };
    const save = saveMergedChanges({
      formId: channelId,
      read: async () => (await dispatch(actionsMultiChannel.getMultiChannelById(restaurantId, channelId))).menus,
      opened,
      edited: toRequest(items),
      toRequest,
      send: request => actionsMultiChannel.menuOfMultiChannelUpdate({...request, restaurantId, userId}),
    });
    const [saved] = await execPromise(dispatch(save));
    return Boolean(saved);
  };
