/*
 * Shows a whole announcement, which arrives in the navigation parameters, so the page itself loads
 * no content. Opening it tracks an impression and marks the announcement as read, first in the
 * list, then on the server, and then reloads the categories. Without an announcement in the
 * parameters, the empty inbox appears and nothing is tracked or marked.
 */
import {useEffect, useEffectEvent} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {CampaignDetailSource} from '@/shared/campaigns/register/CampaignRegister';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Foot} from '@/ui/Foot';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {canOpenLink, openLink} from '../../announcementLink';
import {CampaignSection} from '../../components/CampaignSection';
import {DateAndCategory} from '../../components/DateAndCategory';
import {EmptyInbox} from '../../components/EmptyInbox';
import {actionsAnnouncement} from '../../operations/announcement';
import type {Announcement} from '../../state/announcement';

/**
 * The index can be out of date once the list has been reloaded. `markAsReadAnnouncement` therefore
 * compares ids before it changes the row.
 */
type Params = {
  /** Position in the list of announcements. */
  index: number;
  data: Announcement;
};

/** Also reloads the number of unread announcements in each category. */
const markRead =
  ({index, data}: Params): AppThunk<Promise<void>> =>
  async dispatch => {
    // The numbers come from the server, so they are requested only after it has accepted the
    // change. If marking fails, they aren't reloaded.
    await dispatch(actionsAnnouncement.markAsReadAnnouncement(index, data.id));
    await dispatch(actionsAnnouncement.getAnnouncementCategory());
  };

/**
 * Unlike in the popup, a link that the device can't open still leads somewhere: it is shown in the
 * app's own `webview`.
 */
async function follow(url: string, {category, mid}: Announcement) {
  const canOpen = await canOpenLink(url);
  announcementTracker.clickLinkAnnouncementDetail(category ?? '', String(mid), {url});
  if (canOpen) openLink(url, 'announcementDetail');
  else navigate('webview', {url});
}

/**
 * Kept apart from the screen, so that its hooks and the tracking run only when there is an
 * announcement.
 */
function Detail({index, data}: Params) {
  const dispatch = useAppDispatch();
  const {category, createdTime, description, id, image, mid, title} = data;

  // An effect event reads the latest `index` and `data` without making them dependencies. A new
  // index for the same announcement doesn't track or mark it again.
  const onOpen = useEffectEvent(() => {
    announcementTracker.impressionAnnouncementDetail(category ?? '', String(mid));
    // Not awaited: the page is readable at once, whether or not the server answers.
    fireAndForget(dispatch(markRead({index, data})));
  });
  // If the open screen receives another announcement, the changed id tracks and marks that one
  // too.
  useEffect(() => onOpen(), [id]);

  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={Column.Form}>
        {image ? <Image source={{uri: image}} style={styles.image} /> : null}
        <View style={styles.title}>
          <AppText fontWeight="Bold" fontSize="S16" role="heading">
            {title}
          </AppText>
          <DateAndCategory category={category} date={createdTime} />
        </View>
        <View style={styles.body}>
          <HtmlDocument onOpenLink={url => fireAndForget(follow(url, data))} source={{html: description ?? ''}} />
        </View>
      </ScrollView>
      <Foot>
        <CampaignSection announcement={data} source={CampaignDetailSource.AnnouncementDetail} />
      </Foot>
    </CustomSafeAreaView>
  );
}

/** Deep links can't pass the announcement, so they open an empty page. */
const AnnouncementDetail: Screen<Params> = ({route: {params}}) =>
  typeof params?.data === 'object' ? <Detail {...params} /> : <EmptyInbox />;

export default AnnouncementDetail;

/**
 * The picture is half as high as it is wide, and reaches its limit of 320 at a width of 640.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  image: {width: '100%', aspectRatio: 2, maxHeight: 320},
  title: {gap: Space.S4, padding: Space.S16, borderBottomWidth: 1, borderBottomColor: Gray[50]},
  body: {padding: Space.S16},
});
