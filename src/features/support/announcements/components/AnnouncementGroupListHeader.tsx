/*
 * Draws what stands above the inbox's announcements: the banners, a row for each category and the
 * heading of the list. The categories come from the store, each with its unread number and newest
 * message. A press opens the list of that category, and an effect tracks the rows as shown. Clicks
 * and impressions use the same tracking data, so the two can be compared.
 */
import {useEffect, useEffectEvent} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import {categoryName} from '../category';
import type {AnnouncementCategory} from '../state/announcement';
import {CarouselBanner} from './CarouselBanner';
import {CategoryItem} from './CategoryItem';
import {IconCategory} from './IconCategory';

/**
 * Positions count from 1 and both values are texts: the first category with 5 unread gives '1' and
 * '5'.
 */
const trackingData = ({count: unreadCount}: AnnouncementCategory, index: number) => ({
  position: String(index + 1),
  notiNumber: String(unreadCount),
});

function openCategory(record: AnnouncementCategory, index: number) {
  const {category} = record;
  // Without a category there is no list to open, so the press is neither tracked nor followed.
  if (!category) return;
  announcementTracker.clickAnnouncementGroupItem(category, trackingData(record, index));
  navigate('announcementList', {category, title: categoryName(category)});
}

/** The banners and categories above the announcements of the inbox. */
export function AnnouncementGroupListHeader() {
  const categories = useAppSelector(state => state.announcement.value.category);

  // An effect event sees the latest categories without being a dependency. If 3 unread become 2,
  // the length stays the same and nothing is sent; when the categories first arrive, the length
  // changes and each named one is tracked.
  const trackImpressions = useEffectEvent(() => {
    for (const [index, record] of categories.entries()) {
      const {category} = record;
      if (category) announcementTracker.impressionAnnouncementGroupItem(category, trackingData(record, index));
    }
  });
  // New numbers of unread announcements aren't new impressions.
  useEffect(() => trackImpressions(), [categories.length]);

  return (
    <View>
      <CarouselBanner style={styles.banner} />
      {categories.map((record, index) => (
        <View key={record.category} style={index > 0 && styles.divided}>
          <CategoryItem
            badgeNumber={record.count ?? 0}
            description={record.latestInboxMessage?.title ?? ''}
            icon={<IconCategory category={record.category} />}
            onPress={() => openCategory(record, index)}
            testID={`announcementCategory_${record.category}`}
            title={categoryName(record.category)}
          />
        </View>
      ))}
      <View style={styles.band} />
      <AppText fontWeight="Bold" fontSize="S16" role="heading" style={styles.heading}>
        {t('announcement.allAnnouncement')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {margin: Space.S16},
  divided: {borderTopWidth: 0.5, borderTopColor: Gray[100]},
  band: {height: 4, backgroundColor: Gray[50]},
  heading: {margin: Space.S16},
});
