import {useEffect, useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';

import {isNoticeItem} from '@/config/homeItems';
import {useRestaurant} from '@/store/useRestaurant';
import {Carousel} from '@/ui/Carousel';
import {gradient} from '@/ui/gradient';
import {memo} from '@/ui/memo';
import {Bone} from '@/ui/Skeleton';
import {Gray, Radius, Space} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';
import {useIsWide} from '@/ui/useIsWide';

import {useIsFontScaled} from '../fontScale';
import {trackImpressHome} from '../homeTracker';
import {AlertNoticeItem} from './AlertNoticeItem';
import {Fundamental} from './Fundamental';
import {useAlertNoticeData} from './useAlertNoticeData';
import {useIsChecklistLoading} from './useOnboardingChecklist';

/** Tracks the first notice when the home opens. Returns a function that tracks other notices in view. */
function useNoticeTracking(notices: ReturnType<typeof useAlertNoticeData>) {
  const business = useRestaurant();
  const trackNotices = (firstIndex: number, count: number) => {
    const keys = notices.slice(firstIndex, firstIndex + count).map(({key}) => key);
    if (business && keys.length > 0) trackImpressHome(Boolean(business.menuApproved), true, keys.join('|'));
  };
  // oxlint-disable-next-line react-hooks/exhaustive-deps -- only when the home opens
  useEffect(() => trackNotices(0, 1), []);
  return trackNotices;
}

/** A carousel with the notices of the home. `Fundamental` is the one about the onboarding checklist. */
export const AlertNoticeList = memo(function AlertNoticeList() {
  const notices = useAlertNoticeData();
  const isChecklistLoading = useIsChecklistLoading();
  const {width} = useWindowDimensions();
  const isWide = useIsWide();
  // On phones, keep space for three lines, so that the page doesn't move when a longer notice has loaded.
  const minHeight = useIsFontScaled() || !isWide ? 82 : 66;
  const isScreenVisible = useIsScreenVisible();
  const [isMoving, setIsMoving] = useState(false);
  const trackNotices = useNoticeTracking(notices);

  const isSingle = notices.length === 1;
  const noticesPerPage = isWide ? 2 : 1;
  const hasSeveralPages = notices.length > noticesPerPage;
  /** From the padding on the left to the edge of the screen on the right. */
  const sectionWidth = width - Space.S16;
  const visiblePartOfNext = 32;
  const phonePageWidth = sectionWidth - (isSingle ? Space.S8 : visiblePartOfNext);

  if (notices.length === 0)
    return isChecklistLoading ? <Bone style={[styles.placeholder, {height: minHeight}]} /> : null;
  return (
    <View style={styles.section} testID="manageBranch_notices">
      <Carousel
        data={notices}
        width={isWide ? sectionWidth / noticesPerPage : phonePageWidth}
        loop={hasSeveralPages}
        scrollEnabled={hasSeveralPages}
        autoPlay={hasSeveralPages && isScreenVisible}
        onMove={setIsMoving}
        onSettle={index => trackNotices(index, noticesPerPage)}
        style={styles.carousel}
        renderItem={notice => (
          <View style={[styles.page, {minHeight, marginRight: isSingle ? Space.S8 : Space.S16}]}>
            {isNoticeItem(notice) ? <AlertNoticeItem notice={notice} /> : <Fundamental />}
          </View>
        )}
      />
      {isMoving && <View style={[styles.fade, styles.left]} />}
      {hasSeveralPages && <View style={[styles.fade, styles.right]} />}
    </View>
  );
});

const white = Gray.white;
const clear = `${Gray.white}00`;

const styles = StyleSheet.create({
  placeholder: {borderRadius: Radius.R8},
  // Up to the edge of the screen, where a part of the next card is visible.
  section: {marginRight: -Space.S16},
  carousel: {flexGrow: 0},
  page: {flex: 1},
  fade: {position: 'absolute', top: 0, bottom: 0, width: 50, pointerEvents: 'none'},
  left: {left: 0, ...gradient(90, white, clear)},
  right: {right: 0, ...gradient(90, clear, white)},
});
