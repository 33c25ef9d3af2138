/*
 * Shows the announcements of one category page by page and opens the detail page on a press. The
 * rows come from the `announcement` slice of the store and not from the page itself, so each load
 * here changes what other readers of the slice see. The first load waits for a shop id, and a
 * waiting page covers the old rows until then. Row mounts and presses go to the tracker with the
 * same arguments.
 */
import {useEffect, useLayoutEffect} from 'react';
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {FlatList} from '@/ui/FlatList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {NoRows} from '@/ui/NoRows';
import {Column, Gray, Orange} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {WaitingPage} from '@/ui/WaitingPage';
import {categoryName} from '../../category';
import {AnnouncementItem} from '../../components/AnnouncementItem';
import {EmptyInbox} from '../../components/EmptyInbox';
import {actionsAnnouncement} from '../../operations/announcement';
import {trackingArgs} from '../../seenAnnouncements';
import type {Announcement} from '../../state/announcement';

/**
 * The tracker gets a position counted from 1, the detail page an index counted from 0: for the
 * first row, "1" and 0.
 */
function openAnnouncement(announcement: Announcement, index: number) {
  announcementTracker.clickAnnouncementList(...trackingArgs(announcement, index));
  navigate('announcementDetail', {index, data: announcement});
}

/**
 * The list keys its rows by position. If a refresh puts a new object at the same index, the
 * mounted row stays and its effect runs again for the new item.
 */
function Row({item, index}: {item: Announcement; index: number}) {
  // Tracked each time the list mounts the row.
  useEffect(() => announcementTracker.impressionAnnouncementList(...trackingArgs(item, index)), [item, index]);
  return <AnnouncementItem index={index} item={item} onPress={openAnnouncement} showCategory={false} />;
}

/**
 * The announcements of one category. The inbox uses the same list in the store, so this page reloads it when it closes.
 */
const AnnouncementList: Screen<{category?: string; title?: string} | undefined> = ({navigation, route: {params}}) => {
  const dispatch = useAppDispatch();
  const {items, hasFailed} = useAppSelector(state => state.announcement.value);
  const shopId = useShopIfManaged()?.id;
  const category = params?.category;
  // `||` also skips an empty title.
  const title = params?.title || categoryName(category) || t('announcement.title');

  // A deep link may have no title.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);

  // Pull to refresh calls this directly and leaves `isLoading` alone. The first load and a retry
  // go through `loadWithSpinner`.
  const refresh = () => dispatch(actionsAnnouncement.getAnnouncements(category));
  const [loadWithSpinner, , isLoading] = useLoad(async () => {
    // Nothing is requested without a shop. `shopId` is a dependency, so the load runs again once
    // the id is there.
    if (shopId) await refresh();
  }, [category, shopId]);
  const nextPageProps = useNextPageProps(items, () => dispatch(actionsAnnouncement.loadMoreAnnouncements()));
  useEffect(
    () => () => {
      // `dispatch` stays the same, so this cleanup runs when the page unmounts and not when
      // `category` changes.
      fireAndForget(dispatch(actionsAnnouncement.getAnnouncements()));
      fireAndForget(dispatch(actionsAnnouncement.getAnnouncementCategory()));
    },
    [dispatch],
  );

  // When the page opens, the store still has the list of the inbox.
  if (isLoading || !shopId) return <WaitingPage />;
  return (
    <FlatList
      contentContainerStyle={styles.page}
      data={items}
      keyExtractor={(_, index) => String(index)}
      ListEmptyComponent={
        <NoRows hasFailed={hasFailed} retry={loadWithSpinner}>
          <EmptyInbox />
        </NoRows>
      }
      refreshControl={<FocusAwareRefreshControl onRefresh={refresh} tintColor={Orange[600]} />}
      renderItem={({item, index}) => <Row index={index} item={item} />}
      style={styles.list}
      testID="announcementList_list"
      {...nextPageProps}
    />
  );
};

export default AnnouncementList;

const styles = StyleSheet.create({
  list: {backgroundColor: Gray.white},
  page: {...Column.List, flexGrow: 1},
});
