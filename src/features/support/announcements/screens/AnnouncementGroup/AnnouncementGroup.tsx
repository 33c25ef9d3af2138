/*
 * Shows the managed shop's announcements as a list that grows page by page. Opening the screen,
 * pulling the list down and retrying after a failure share `reload`, which loads the first page
 * and then opens the announcement of a notification, if one is waiting. The rows and the loading
 * flags come from the store, which the loads fill.
 */
import {useCallback, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import type {Screen} from '@/base/screen';
import {notifications} from '@/device/notifications';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import type {AppThunk} from '@/store/types';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Orange} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {AnnouncementGroupListHeader} from '../../components/AnnouncementGroupListHeader';
import {AnnouncementItem} from '../../components/AnnouncementItem';
import {EmptyInbox} from '../../components/EmptyInbox';
import {actionsAnnouncement} from '../../operations/announcement';
import {createSeenReporter} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';
import {openAnnouncement, useOpenNotified} from './openAnnouncement';
import {useSteadyRows} from './useSteadyRows';

const loadInbox = (): AppThunk<Promise<void>> => dispatch => {
  // The categories load alongside the list, and if they are slow or fail, the list isn't held up.
  fireAndForget(dispatch(actionsAnnouncement.getAnnouncementCategory()));
  // Without a category, this loads all announcements, so a reload also ends the choice of a single
  // category. The promise rejects if the list fails to load.
  return dispatch(actionsAnnouncement.getAnnouncements());
};

type Params = {
  /** Id of the announcement whose notification has opened the inbox. */
  id?: string;
};

/** The inbox: all announcements for the managed shop. */
const AnnouncementGroup: Screen<Params | undefined> = ({route: {params}}) => {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.id;
  const {isFetching, hasFailed} = useAppSelector(state => state.announcement.value);
  const rows = useSteadyRows();
  // The initializer runs once for each mount, so the list gets the same reporter on every render.
  const [seenReporter] = useState(createSeenReporter);

  const openNotified = useOpenNotified(params);
  const reload = async () => {
    await dispatch(loadInbox());
    // The announcement is looked up in the loaded list, so this must come after the load. If the
    // load fails, this is skipped.
    openNotified();
  };
  const onOpen = useEffectEvent(async () => {
    // `execPromise` keeps a failed load from throwing, so the badge is cleared in that case too.
    await execPromise(reload());
    await notifications.setBadge(0);
  });
  // Waits until there is a shop, and runs again when the shop changes or a notification brings new
  // `params`. `useOpenNotified` has to be called further up: effects run in order, so its id is
  // set before this load starts.
  useEffect(() => {
    if (businessId) fireAndForget(onOpen());
  }, [businessId, params]);

  // Uses nothing from the render, so the empty dependencies can't go stale, and the list keeps the
  // same function.
  const renderItem = useCallback(
    ({item, index}: {item: Announcement; index: number}) => (
      <AnnouncementItem index={index} item={item} onPress={openAnnouncement} />
    ),
    [],
  );
  // Does nothing at the end of the list, where the store holds no token for a next page.
  const nextPageProps = useNextPageProps(rows, () => dispatch(actionsAnnouncement.loadMoreAnnouncements()));
  return (
    <FlatList
      contentContainerStyle={styles.page}
      data={rows}
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={
        <NoRows {...{isFetching, hasFailed}} retry={reload}>
          <EmptyInbox />
        </NoRows>
      }
      ListHeaderComponent={AnnouncementGroupListHeader}
      refreshControl={<FocusAwareRefreshControl onRefresh={reload} tintColor={Orange[600]} />}
      renderItem={renderItem}
      showsVerticalScrollIndicator={false}
      style={styles.list}
      testID="announcementGroup_list"
      {...seenReporter}
      {...nextPageProps}
    />
  );
};

export default AnnouncementGroup;

/**
 * `flexGrow` stretches short content to the height of the list, which gives the empty inbox room
 * to centre itself. Longer content still scrolls.
 */
const styles = StyleSheet.create({list: {backgroundColor: Gray.white}, page: {...Column.List, flexGrow: 1}});
