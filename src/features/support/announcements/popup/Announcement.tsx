import {useRef} from 'react';
import {StyleSheet, useWindowDimensions} from 'react-native';

import {isE2E} from '@/base/build';
import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {announcementTracker} from '@/shared/support/announcementTracker';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {Backdrop} from '@/ui/Backdrop';
import {Carousel} from '@/ui/Carousel';
import {Icon} from '@/ui/Icon';
import {OverApp} from '@/ui/OverApp';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';
import {actionsAnnouncement} from '../operations/announcement';
import {SliderEntry} from './SliderEntry';

/** Pixels. On wider cards, the picture would leave too little room for the text. */
const MAX_WIDTH = 560;

/** The popup with announcements over the home screen, one on each card. */
export default function Announcement() {
  const dispatch = useAppDispatch();
  const announcements = useAppSelector(state => state.announcement.value.popup);
  const {width, height} = useWindowDimensions();
  const cardWidth = Math.min(Math.round(0.9 * width), MAX_WIDTH);
  /** Positions of the cards that are marked as read. The first one was marked when the popup was queued. */
  const seenCards = useRef(new Set([0]));

  const onSettle = (index: number) => {
    if (seenCards.current.has(index)) return;
    seenCards.current.add(index);
    fireAndForget(dispatch(actionsAnnouncement.markAsReadPopupAnnouncement(index)));
  };
  const close = () => {
    announcementTracker.clickCloseAnnouncementPopup();
    dispatch(actionsPopup.close());
  };

  // The popup would cover the home screen in tests.
  if (isE2E()) return null;
  return (
    <OverApp onRequestClose={close}>
      <Backdrop style={styles.screen}>
        <Carousel
          data={announcements}
          onSettle={onSettle}
          renderItem={announcement => <SliderEntry data={announcement} height={0.75 * height} />}
          style={[styles.carousel, {width: cardWidth}]}
          testID="announcement_carousel"
          width={cardWidth}
        />
        <TouchableOpacity
          accessibilityLabel={t('common.close')}
          hitSlop={8}
          onPress={close}
          testID="announcement_close"
        >
          <Icon color={Gray.white} height={32} name="CloseCircleOutlined" width={32} />
        </TouchableOpacity>
      </Backdrop>
    </OverApp>
  );
}

const styles = StyleSheet.create({
  screen: {alignItems: 'center', gap: Space.S16},
  carousel: {flexGrow: 0},
});
