import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {execAsyncAction} from '@/services/graphql/execAsyncAction';
import {actionsChain} from '@/store/operations/chain';
import type {SentPhoto} from '@/store/operations/image';
import type {AppThunk} from '@/store/types';

const {SQUARE_PROFILE, COVER} = PHOTO_UPLOAD_TYPE;

/** The photos that customers of the delivery service see: the shop's own, and the one above its page. */
export type DeliveryPhotoType = typeof SQUARE_PROFILE | typeof COVER;

/** Shows customers a photo that was sent before. Answers whether that worked; never fails. */
export const saveDeliveryPhoto =
  (restaurantId: number, type: DeliveryPhotoType, {id}: SentPhoto): AppThunk<Promise<boolean>> =>
  async dispatch => {
    const [answer] =
      type === SQUARE_PROFILE
        ? await execAsyncAction(dispatch(actionsChain.bindStorePhotoRoamly({photoId: String(id), restaurantId, type})))
        : await execPromise(
            dispatch(actionsChain.restaurantInformationUpdate({id: restaurantId, highlightPicture: {id}})),
          );
    return Boolean(answer);
  };
