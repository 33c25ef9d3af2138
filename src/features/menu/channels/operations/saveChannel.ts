import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import type {MultiChannelInput} from '@/services/graphql/types.generated';
import {saveMergedChanges} from '@/store/operations/newestRecord';
import {createRecordOnce} from '@/store/operations/newRecord';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import type {WaitFor} from '@/ui/useCancellableWait';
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

/** Returns undefined if the channel has no photo. The id 0 counts as none. */
const photoIdOf = ({image}: Pick<MultiChannel, 'image'>) => (Number(image?.id) === 0 ? undefined : image?.id);

/** Returns the id of the uploaded photo, or undefined if the upload fails. */
const uploadPhoto =
  ({imageUrl, restaurantId}: ChannelForm): AppThunk<Promise<string | undefined>> =>
  async dispatch => {
    const upload = actionsMultiChannel.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.MULTI_CHANNEL, restaurantId);
    const [photo] = await execPromise(dispatch(upload));
    return photo && String(photo.id);
  };

const createChannel =
  (input: MultiChannelInput): AppThunk<Promise<MultiChannel | undefined>> =>
  async dispatch => {
    const {multiChannel} = await dispatch(actionsMultiChannel.multiChannelCreate(input));
    return multiChannel ?? undefined;
  };

/** Changes a channel. What staff haven't changed is sent as it is on the server now. */
const changeChannel =
  (formId: string, input: MultiChannelInput, channel: MultiChannel): AppThunk<Promise<MultiChannel | undefined>> =>
  async dispatch => {
    const save = saveMergedChanges({
      formId,
      read: actionsMultiChannel.getMultiChannelById(channel.restaurantId, channel.id),
      opened: channel,
      edited: {...input, photoId: input.photoId ?? photoIdOf(channel)},
      toRequest: (record: MultiChannel) => ({...input, name: record.name, photoId: photoIdOf(record)}),
      send: request => actionsMultiChannel.multiChannelUpdate(channel.id, request),
      reload: () => actionsMultiChannel.getMultiChannel(channel.restaurantId),
    });
    const {multiChannel} = await dispatch(save);
    return multiChannel ?? undefined;
  };

/**
 * Creates a channel. If an earlier try has created it, but the response was lost, that channel is changed instead of
 * creating it twice.
 */
const createChannelOnce = ({formId, restaurantId, name, imageUrl}: ChannelForm, input: MultiChannelInput) =>
  createRecordOnce({
    formId,
    read: () => actionsMultiChannel.readMultiChannels(restaurantId),
    edited: {restaurantId, name},
    // The address of the photo, but only if it was uploaded. If the upload has failed, and the response to this try
    // then gets lost, the next try still adds the photo.
    photo: input.photoId && imageUrl,
    toRequest: (record: MultiChannel) => ({restaurantId, name: record.name}),
    save: created => (created ? changeChannel(formId, input, created) : createChannel(input)),
    reload: () => actionsMultiChannel.getMultiChannel(restaurantId),
  });

/**
 * Creates a channel, or changes `channel`. Returns the saved channel, or undefined if it wasn't saved. Failed requests
 * show a popup by themselves. If only the photo fails to upload, the channel is saved without it. `waitFor`: lets the
 * user give up during the upload.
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
      const isGivenUp = upload === undefined;
      if (isGivenUp) return undefined;
      photoId = upload.uploadedId;
    }
    const input = {restaurantId, name, delivery: true, takeAway: true, userId, photoId};
    const save = channel ? changeChannel(formId, input, channel) : createChannelOnce(form, input);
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
      // The form needs no id of its own: `saveMergedChanges` also tells its openings apart by `openedItems`, which is a
      // new array each time.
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
