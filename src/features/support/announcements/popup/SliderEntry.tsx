/*
 * Draws a card of fixed height with an announcement's picture, text and campaign section. Only the
 * title and the text scroll, while the picture stays above them and the campaign section below.
 * Pressing a link in the text closes the popup, and then `follow` checks the link, tracks the
 * press and opens it.
 */
import {Image, ScrollView, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {CampaignDetailSource} from '@/shared/campaigns/register/CampaignRegister';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppText} from '@/ui/AppText';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {Gray, Radius, Space} from '@/ui/tokens';
import {canOpenLink, openLink} from '../announcementLink';
import {CampaignSection} from '../components/CampaignSection';
import {DateAndCategory} from '../components/DateAndCategory';
import type {Announcement} from '../state/announcement';

/** Ignores links that the device can't open. */
async function follow(url: string, {category, mid}: Announcement) {
  // The answer is kept until after the tracking, so a press on a link that can't be opened is
  // tracked as well.
  const canOpen = await canOpenLink(url);
  announcementTracker.clickLinkAnnouncementPopup(category ?? '', String(mid), url);
  if (canOpen) openLink(url, 'popupAnnouncement');
}

/** One card of the popup over the home screen (`ManageBranch`). */
export function SliderEntry({data, height}: {data: Announcement; height: number}) {
  const dispatch = useAppDispatch();
  const {category, createdTime, description, image, title} = data;
  return (
    <View style={[styles.card, {height}]}>
      {image ? <Image source={{uri: image}} style={styles.image} /> : null}
      <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false}>
        <View style={styles.title}>
          <AppText fontWeight="Medium" fontSize="S16" role="heading">
            {title}
          </AppText>
          <DateAndCategory category={category} date={createdTime} />
        </View>
        <View style={styles.body}>
          <HtmlDocument
            onOpenLink={url => {
              // Closes the popup even if the link then turns out not to open.
              dispatch(actionsPopup.close());
              // `follow` gets all it needs as arguments, so it can finish after the popup and this
              // card are gone.
              fireAndForget(follow(url, data));
            }}
            source={{html: description ?? ''}}
          />
        </View>
      </ScrollView>
      <CampaignSection announcement={data} source={CampaignDetailSource.ManageBranch} />
    </View>
  );
}

/**
 * `overflow: 'hidden'` cuts the picture to the card's rounded corners. With an aspect ratio of 2,
 * a picture 400 wide is 200 high.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: Space.S8,
    overflow: 'hidden',
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
  },
  image: {width: '100%', aspectRatio: 2},
  title: {gap: Space.S4, padding: Space.S16, borderBottomWidth: 1, borderBottomColor: Gray[50]},
  body: {padding: Space.S16},
});
