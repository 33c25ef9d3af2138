/*
 * Loads the platform's photos into the store page by page and discards responses that come too
 * late. A search registers its number before the request and stores its result only if that number
 * is still the newest. A further page is appended only to the very list from which its token came.
 */
import {getGraphqlSdk} from '@/services/graphql/sdk';
import {requireUserId} from '@/store/requireUserId';
import {required} from '@/store/serverAnswer';
import type {AppThunk} from '@/store/types';
import {whileFetching} from '@/store/whileFetching';
import {type DefaultPhotoPage, eventDefaultMenuMartPhoto} from '../state/defaultMenuMartPhoto';

/**
 * Gives each search its own number, so two searches for the same text can be told apart, too.
 */
let searchCount = 0;

/** Load photos that the platform offers for grocery items. */
export const actionsDefaultMenuMartPhoto = {
  /** Searches the platform's photos for the name of an item. */
  getPhoto:
    (q: string): AppThunk<Promise<DefaultPhotoPage>> =>
    async (dispatch, getState) => {
      const userId = requireUserId(getState());
      const search = ++searchCount;
      // Has to come before the request: from here on, responses to earlier searches are ignored.
      dispatch(eventDefaultMenuMartPhoto.setNewestSearch(search));
      return whileFetching(dispatch, eventDefaultMenuMartPhoto.isFetching, async () => {
        const {my} = await getGraphqlSdk().getDefaultPhoto({userId, in: {q, page: {size: 20}}});
        const photos = required(my.photo);
        // An outdated search skips the store, but its caller still gets the photos.
        if (getState().defaultMenuMartPhoto.newestSearch === search) {
          dispatch(eventDefaultMenuMartPhoto.setDefaultPhoto(photos));
          // Stored with the photos, not when the search starts, because `loadMorePhoto` combines
          // this text with the list's token.
          dispatch(eventDefaultMenuMartPhoto.setQ(q));
        }
        return photos;
      });
    },

  loadMorePhoto: (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    // This reference is compared after the request, so a search, a reset or another appended page
    // in the meantime makes the response outdated.
    const {value, q} = getState().defaultMenuMartPhoto;
    const token = value.nextPage;
    if (!token) return;
    const userId = requireUserId(getState());
    await whileFetching(dispatch, eventDefaultMenuMartPhoto.isFetching, async () => {
      const {my} = await getGraphqlSdk().getDefaultPhoto({userId, in: {q, page: {token}}});
      // If the list was replaced since the request, this page no longer belongs to it.
      if (getState().defaultMenuMartPhoto.value === value) {
        dispatch(eventDefaultMenuMartPhoto.appendDefaultPhoto(my.photo));
      }
    });
  },
};
