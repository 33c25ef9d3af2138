import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import type {ChannelItem} from '../channelItem';
import type {MultiChannel} from '../state/multiChannel';
import {actionsMultiChannel} from './multiChannel';

/** `imageUrl`: as in the form of the name and the photo. */
export type ChannelForm = {restaurantId: number; name: string; imageUrl: string};

const photoOf = ({image}: Pick<MultiChannel, 'image'>) => (Number(image?.id) === 0 ? undefined : image?.id);

const sendPhoto =
  ({imageUrl, restaurantId}: ChannelForm): AppThunk<Promise<string | undefined>> =>
  async dispatch => {
    const upload = actionsMultiChannel.uploadImage(imageUrl, PHOTO_UPLOAD_TYPE.MULTI_CHANNEL, restaurantId);
    const [photo] = await execPromise(dispatch(upload));
    return photo && String(photo.id);
  };

/**
 * Makes a channel, or changes the given one, and hands it back; nothing when that failed. Without its photo, where only
 * that can't be sent.
 */
export const saveChannel =
  (form: ChannelForm, channel?: MultiChannel): AppThunk<Promise<MultiChannel | undefined>> =>
  async (dispatch, getState) => {
    const {restaurantId, name, imageUrl} = form;
    const userId = selectUserId(getState());
    if (!userId) return undefined;
    const isNewPhoto = imageUrl !== '' && imageUrl !== channel?.image?.largeUrl;
    const sentId = isNewPhoto ? await dispatch(sendPhoto(form)) : undefined;
    const photoId = sentId ?? (channel && photoOf(channel));
    const input = {restaurantId, name, delivery: true, takeAway: true, userId, photoId};
    const save = channel
      ? actionsMultiChannel.multiChannelUpdate(channel.id, input)
      : actionsMultiChannel.multiChannelCreate(input);
    const [answer] = await execPromise(dispatch(save));
    return answer?.multiChannel ?? undefined;
  };

/** From now on the channel sells exactly these. Tells whether that is done. */
export const saveChannelItems =
  (channelId: string, restaurantId: number, items: ChannelItem[]): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const userId = selectUserId(getState());
    if (!userId) return false;
    const menus = items.map(({channel: {menuId, channelPrice, active}}) => ({id: menuId, price: channelPrice, active}));
    const update = actionsMultiChannel.menuOfMultiChannelUpdate({channelId, restaurantId, userId, menus});
    const [answer] = await execPromise(dispatch(update));
    return Boolean(answer);
  };
