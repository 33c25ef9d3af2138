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

/** The input for the name and the photo of a channel. `imageUrl`: a local address if staff have chosen a new photo. */
export type ChannelForm = {
  /** The `useId()` of the form. */
  formId: string;
  restaurantId: number;
  name: string;
  imageUrl: string;
};

const photoIdOf = ({image}: Pick<MultiChannel, 'image'>) => (Number(image?.id) === 0 ? undefined : image?.id);

/** Returns the id of the uploaded photo, or undefined if the upload fails. */
const uploadPhoto =
  ({imageUrl, restaurantId}: ChannelForm): AppThunk<Promise<string | undefined>> =>
  async dispatch => {
    const upload = actionsMultiChannel.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.MULTI_CHANNEL, restaurantId);
    const [photo] = await execPromise(dispatch(upload));
    return photo && String(photo.id);
  };

/**
 * Saves the form. `photoId`: the uploaded photo, if any.
 * - If `channel` exists, changes it. What staff haven't changed is sent as it is on the server now.
 * - Otherwise creates a channel.
 */
const sendChannel =
  (
    {formId, restaurantId, name}: ChannelForm,
    userId: number,
    photoId: string | undefined,
    channel?: MultiChannel,
  ): AppThunk<Promise<MultiChannel | undefined>> =>
  async dispatch => {
    const toInput = (channelName: string, channelPhotoId?: string): MultiChannelInput => {
      return {restaurantId, name: channelName, delivery: true, takeAway: true, userId, photoId: channelPhotoId};
    };
    const request = channel
      ? saveMergedChanges({
          formId,
          read: actionsMultiChannel.getMultiChannelById(channel.restaurantId, channel.id),
          opened: channel,
          edited: toInput(name, photoId ?? photoIdOf(channel)),
          toRequest: (record: MultiChannel) => toInput(record.name, photoIdOf(record)),
          send: input => actionsMultiChannel.multiChannelUpdate(channel.id, input),
          reload: () => actionsMultiChannel.getMultiChannel(channel.restaurantId),
        })
      : actionsMultiChannel.multiChannelCreate(toInput(name, photoId));
    return (await dispatch(request)).multiChannel ?? undefined;
  };

/**
 * Creates a channel, or changes `channel`. Returns the saved channel, or undefined after a failure. If only the photo
 * fails to upload, the channel is saved without it. `waitFor`: lets the user give up during the upload.
 */
export const saveChannel =
  (form: ChannelForm, waitFor: WaitFor, channel?: MultiChannel): AppThunk<Promise<MultiChannel | undefined>> =>
  async (dispatch, getState) => {
    const {formId, restaurantId, name, imageUrl} = form;
    const userId = selectUserId(getState());
    if (!userId) return undefined;

    let photoId: string | undefined;
    const isNewPhoto = imageUrl !== '' && imageUrl !== channel?.image?.largeUrl;
    if (isNewPhoto) {
      // `waitFor` returns undefined if the user gives up. The id is undefined if the upload fails, so put the id in an
      // object to tell the two cases apart.
      const upload = await waitFor(dispatch(uploadPhoto(form)).then(uploadedId => ({uploadedId})));
      if (!upload) return undefined;
      photoId = upload.uploadedId;
    }

    // If an earlier try has created the channel, but the response was lost, that channel is changed instead of creating
    // it twice.
    const createOnce = createRecordOnce({
      formId,
      read: () => actionsMultiChannel.readMultiChannels(restaurantId),
      edited: {restaurantId, name},
      // Undefined if the upload has failed: the channel is then created without a photo. If the response gets lost, and
      // the user saves again, the photo counts as changed, and is added to the created channel.
      photo: photoId && imageUrl,
      toRequest: (record: MultiChannel) => ({restaurantId, name: record.name}),
      save: created => sendChannel(form, userId, photoId, created),
      reload: () => actionsMultiChannel.getMultiChannel(restaurantId),
    });
    const save = channel ? sendChannel(form, userId, photoId, channel) : createOnce;
    const [saved] = await execPromise(dispatch(save));
    return saved;
  };

/**
 * Saves the items of a channel. Those that staff haven't changed are sent as they are on the server now. Returns true
 * if they are saved. `openedItems`: the items of the channel when the form was filled.
 */
export const saveChannelItems =
  (
    channelId: string,
    restaurantId: number,
    items: ChannelItem[],
    openedItems: ChannelItem[],
  ): AppThunk<Promise<boolean>> =>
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
      // `saveMergedChanges` remembers earlier tries by this id, and forgets them if `opened` is another object. Each
      // opening of the form has a new `openedItems` array, so the form can use the channel's id each time.
      formId: channelId,
      read: async () => (await dispatch(actionsMultiChannel.getMultiChannelById(restaurantId, channelId))).menus,
      opened: openedItems,
      edited: toRequest(items),
      toRequest,
      send: request => actionsMultiChannel.menuOfMultiChannelUpdate({...request, restaurantId, userId}),
    });
    const [saved] = await execPromise(dispatch(save));
    return Boolean(saved);
  };
