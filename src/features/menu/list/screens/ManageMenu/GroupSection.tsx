/*
 * Chooses what stands at the top of a menu group. The popular group shows a request for photos as
 * long as one of its items has none, and after that a normal header with the picks below it while
 * open. Other groups get the normal header, and the one for items without a group adds a bar that
 * explains why they can't be ordered. Counts of picks and missing photos come from the store and
 * also feed the impression event. The explaining popups are opened through the shared warning
 * popup context.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {PopularPicksId, UncategorizedId} from '@/shared/menu/pseudoGroups';
import type {MenuGroup} from '@/shared/menu/state/menu';
import {useAppSelector} from '@/store/hooks';
import {useRestaurantId} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space, Yellow} from '@/ui/tokens';
import {useWarningPopup} from '../../menuListContext';
import {trackClickingInManageMenu, trackPopularMenuImpress} from '../../menuTracker';
import {GroupHeader, GroupTitle} from './GroupHeader';
import {PicksStrip} from './PopularPicks';

type Props = {group: MenuGroup; isOpen: boolean};

/** The header of a menu group. Some groups are created by the app: popular items, and items without a group. */
export function GroupSection({group, isOpen}: Props) {
  const restaurantId = useRestaurantId();
  // Both selectors return numbers. Returning the filtered array itself would give a new reference
  // at each store change and render every header again.
  const pickCount = useAppSelector(({menu}) => menu.popularPicks.length);
  const missingPhotoCount = useAppSelector(
    ({menu}) => menu.popularPicks.filter(({item}) => !item.image?.smallUrl).length,
  );
  const {toggleShowModalUncat: explainUncategorized} = useWarningPopup();
  // Sent by each header on purpose: the statistics expect one event per visible group.
  useEffect(() => {
    // Waits for the shop and the picks, so no event with a count of zero is sent. The event goes
    // out again if a count changes.
    if (!restaurantId || pickCount === 0) return;
    // With 5 picks of which 2 lack a photo, this reports 5 in total and 3 with a photo.
    trackPopularMenuImpress({
      restaurantId,
      popularPickTotalMenu: pickCount,
      popularPickPhoto: pickCount - missingPhotoCount,
    });
  }, [restaurantId, pickCount, missingPhotoCount]);

  // `isOpen` plays no part while photos are missing: the prompt shows its picks either way. Adding
  // the last photo brings back the normal header, and from then on `isOpen` decides.
  if (group.id === PopularPicksId) {
    return missingPhotoCount > 0 ? (
      <PhotoPrompt group={group} missingPhotoCount={missingPhotoCount} />
    ) : (
      <>
        <GroupHeader group={group} isOpen={isOpen} />
        {isOpen && <PhotographedPicks />}
      </>
    );
  }
  return (
    <>
      <GroupHeader group={group} isOpen={isOpen} />
      {group.id === UncategorizedId && (
        <InfoBar text={t('menugroup.cannot_order_uncat')} color={Orange[100]} onPress={explainUncategorized} />
      )}
    </>
  );
}

/** Asks for photos of the popular items. Staff can't collapse this group until all items have a photo. */
function PhotoPrompt({group, missingPhotoCount}: {group: MenuGroup; missingPhotoCount: number}) {
  // Used for tracking only, so the tips open even if no shop is known.
  const restaurantId = useRestaurantId();
  const {openBottomSheet: introducePopularPicks} = useWarningPopup();
  const openTips = () => {
    trackClickingInManageMenu({restaurantId, category: 'takePhotoInfoButton'});
    navigate('photographyTips');
  };
  // Uses `GroupTitle` without the fold header, so there is nothing to press that would close the
  // group. The link and the bar lead to different places: the photo tips screen and the
  // introduction of popular picks.
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <GroupTitle group={group}>
          <Icon name="Fire" width={20} height={20} color={Orange[600]} />
        </GroupTitle>
        <AppText role="link" onPress={openTips} style={styles.link} testID="popularPicks_tips">
          {t('menu.popularPickMenu.seePhotoTips')}
        </AppText>
      </View>
      <InfoBar
        text={t('menu.popularPickMenu.menuPhotoCanIncreaseSales', {amountOfNoPhoto: missingPhotoCount, percentage: 10})}
        color={Yellow[100]}
        onPress={introducePopularPicks}
      />
      <PicksStrip />
    </View>
  );
}

/**
 * The link is nested in the sentence so that it wraps with the text. The explicit space is needed
 * because JSX drops the line break between the two.
 */
function PhotographedPicks() {
  const {openBottomSheet: introducePopularPicks} = useWarningPopup();
  return (
    <View style={styles.header}>
      <AppText style={styles.advice}>
        {t('menu.popularPickMenu.moreMenuPhotoMoreSales', {percentage: 10})}{' '}
        <AppText role="link" onPress={introducePopularPicks} style={styles.link}>
          {t('menu.popularPickMenu.readMore')}
        </AppText>
      </AppText>
      <PicksStrip />
    </View>
  );
}

/**
 * The whole bar reacts to a press, not just the icon. Text beyond two lines is cut off.
 */
const InfoBar = ({text, color, onPress}: {text: string; color: string; onPress: () => void}) => (
  <TouchableOpacity onPress={onPress} style={[styles.notice, {backgroundColor: color}]}>
    <Icon name="InfoCircle" width={18} height={18} />
    <AppText fontSize="S12" numberOfLines={2} style={styles.noticeText}>
      {text}
    </AppText>
  </TouchableOpacity>
);

/**
 * The rows use `minHeight` instead of a fixed height, so they can grow with a larger system font.
 */
const styles = StyleSheet.create({
  header: {backgroundColor: Gray.white},
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 52,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
  },
  link: {textDecorationLine: 'underline'},
  advice: {paddingHorizontal: Space.S16, paddingBottom: Space.S8},
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S4,
  },
  noticeText: {flex: 1},
});
