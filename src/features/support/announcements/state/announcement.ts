import {combineReducers, createSlice, type PayloadAction} from '@reduxjs/toolkit';

import type {AnnouncementFieldsFragment, GetAnnouncementCategoryCountQuery} from '@/services/graphql/types.generated';
import {fieldSetters} from '@/store/fieldSetters';
import type {ResponsePart} from '@/store/responsePart';
import {createSetReducer} from '@/store/setAction';
import {shopChanged} from '@/store/shopChanged';

/** `mid`: the id in tracking events. */
export type Announcement = AnnouncementFieldsFragment;
export type AnnouncementCategory = ResponsePart<
  GetAnnouncementCategoryCountQuery,
  ['my', 'business', 'getInboxCategory', 'data', number]
>;

/** The request for the next page. `next`: the server's token. */
export type NextAnnouncements = {businessId: number; category?: string; next: string};

type State = {
  items: Announcement[];
  /** Absent on the last page. */
  next?: NextAnnouncements;
  unread: {count?: number};
  /** Announcements that open as a popup over the home screen. */
  popup: Announcement[];
  isFetching: boolean;
  /** True if the newest request for `items` has failed. */
  hasFailed: boolean;
  /** All categories, with their numbers of unread announcements. */
  category: AnnouncementCategory[];
};

const initialState: State = {items: [], unread: {}, popup: [], isFetching: false, hasFailed: false, category: []};
const {set, setIfGiven} = fieldSetters<State>();

const slice = createSlice({
  name: 'announcement',
  initialState,
  reducers: {
    setAnnouncement: setIfGiven('items'),
    appendAnnouncement({items}, {payload}: PayloadAction<Announcement[] | null | undefined>) {
      if (payload) items.push(...payload);
    },
    setAnnouncementPagination: setIfGiven('next'),
    resetAnnouncementPagination(state) {
      delete state.next;
    },
    /** Sets the number of unread announcements. */
    setUnReadAnnouncement: setIfGiven('unread'),
    setPopup: setIfGiven('popup'),
    /** `payload`: position in `items`. */
    setMarkAsReadAnnouncement({items}, {payload}: PayloadAction<number | undefined>) {
      const announcement = items[payload ?? -1];
      if (announcement) announcement.read = true;
    },
    setAnnouncementFetching: set('isFetching'),
    setAnnouncementFailed: set('hasFailed'),
    setAnnouncementCategory: setIfGiven('category'),
  },
  extraReducers: builder => builder.addCase(shopChanged, ({isFetching}) => ({...initialState, isFetching})),
});

export const eventAnnouncement = slice.actions;
export default combineReducers({
  value: slice.reducer,
  /** Unused. */
  nextPagination: createSetReducer<string | null>('ANNOUNCEMENT_NEXT', null),
});
