/*
 * Shows a bell in the home's header with the number of unread announcements. The number is
 * requested through `useRefetchOnFocus`, lands in the store and is read from there, so the bell
 * also follows changes that other code makes to it.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {actionsAnnouncement} from '@/features/support/announcements/operations/announcement';
import {t} from '@/i18n/i18n';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Red, Space} from '@/ui/tokens';

import {useRefetchOnFocus} from '../useRefetchOnFocus';

const openAnnouncements = () => {
  customTrackEvent({ec: 'clickAnnouncementIcon', ea: EVENT_ACTION.click});
  navigate('announcementGroup');
};

/** Opens the platform's announcements, and shows how many are unread. */
export function AnnouncementBell() {
  const dispatch = useAppDispatch();
  const mayRead = useHasPermission('BIZINFO_VIEW_INBOX');
  // Needs both the remote setting and the user's permission. The permission is read on its own
  // line because a hook to the right of `&&` would run in some renders only.
  const isShown = useRemoteConfigValue('viewInboxPermission') && mayRead;
  const id = useRestaurantId();
  const count = useAppSelector(({announcement}) => announcement.value.unread.count) ?? 0;
  // `isShown` is among the dependencies because the remote setting may arrive after the first
  // render. While the bell is hidden or the shop unknown, no request is sent.
  useRefetchOnFocus(
    async () => isShown && id && dispatch(actionsAnnouncement.getUnreadAnnouncement(id)),
    [isShown, id],
  );
  // Has to stay below the hooks, as React needs the same hooks in every render.
  if (!isShown) return null;
  return (
    <TouchableOpacity
      accessibilityLabel={t('announcement.title')}
      hitSlop={10}
      onPress={openAnnouncements}
      style={styles.button}
      testID="letter"
    >
      <Icon name="Notification" width={24} height={24} color={Gray.white} />
      {count > 0 && (
        <View style={styles.badge} testID="announcement_unread_badge">
          <AppText
            allowFontScaling={false}
            fontSize="S12"
            color={Gray.white}
            numberOfLines={1}
            testID="announcement_number_unread_badge"
          >
            {count}
          </AppText>
        </View>
      )}
    </TouchableOpacity>
  );
}

/**
 * The badge is taken out of the layout, so the bell keeps its place when the number appears or
 * grows. Its minimum width of 20 is twice its radius, which gives a single digit round ends, and
 * longer numbers stretch it sideways.
 */
const styles = StyleSheet.create({
  button: {width: 36},
  badge: {
    position: 'absolute',
    top: -8,
    left: 10,
    alignItems: 'center',
    minWidth: 20,
    paddingHorizontal: Space.S6,
    borderRadius: 10,
    backgroundColor: Red[600],
  },
});
