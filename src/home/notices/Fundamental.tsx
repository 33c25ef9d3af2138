/*
 * Draws the checklist notice from the store: a title and text on the left, and a clipboard with
 * the number of finished steps on the right. One flag, `hasNewChecklist`, chooses the texts and is
 * also passed to the checklist page, so that both agree. A press sends two tracking events before
 * it opens that page.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import {GrowthMissionPath, trackClickChecklistBanner, useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {AppText} from '@/ui/AppText';
import {gradient} from '@/ui/gradient';
import {Images} from '@/ui/images/Images';
import {memo} from '@/ui/memo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Blue, Gray, Radius, Space, Yellow} from '@/ui/tokens';

import {useIsFontScaled} from '../fontScale';

/**
 * Limits how far the texts grow with the system font, since the picture behind them has fixed
 * sizes.
 */
const maxFontSizeMultiplier = 1.3;

/** The notice about the shop's onboarding checklist. Shows how many steps are done. */
export const Fundamental = memo(function Fundamental() {
  const {value: growthMissionPath} = useGrowthMissionFlow();
  /** True if growth missions follow the onboarding. At present, no shop has them: see `useGrowthMissionFlow`. */
  const hasNewChecklist = !useIsMart() && growthMissionPath === GrowthMissionPath.GROWTH_MISSION;
  // Until the checklist is in the store, the empty object keeps this line from throwing, and the
  // clipboard shows 0/0.
  const {currentChecked, totalChecklist} = useAppSelector(state => state.onboardingChecklist.value) ?? {};
  // Only needed for tracking; it doesn't change what the notice shows.
  const allowedToPlaceOrder = useAppSelector(state => state.restaurant.value?.deliveryStatus?.allowedToPlaceOrder);
  const isFontScaled = useIsFontScaled();
  // The prefix for both the title and the subtitle, such as `onboardingChecklist.new.title`. The
  // word below the count has the same key in both cases.
  const textKey = hasNewChecklist ? 'onboardingChecklist.new' : 'onboardingChecklist';

  const open = () => {
    customTrackEvent({ec: 'restaurantChecklistNotice', ea: EVENT_ACTION.click});
    // `whitelistStatus` is the path as loaded, even for a mart, whereas `isWhitelist` below is
    // false for a mart.
    trackClickChecklistBanner({
      ec: 'actionChecklistButton',
      el: 'growthMission',
      ev: String(currentChecked ?? 0),
      c: {whitelistStatus: growthMissionPath, allowedToPlaceOrder},
    });
    navigate('businessChecklistNew', {isWhitelist: hasNewChecklist});
  };

  return (
    <TouchableOpacity onPress={open} style={styles.banner} testID="manageBranch_checklist">
      <Images.FundamentalBackground width={107} height={isFontScaled ? 84 : 64} style={[styles.picture]} />
      <View style={styles.texts}>
        <AppText
          fontWeight="Bold"
          numberOfLines={isFontScaled ? undefined : 1}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
        >
          {t(`${textKey}.title`)}
        </AppText>
        <AppText
          fontSize="S12"
          numberOfLines={isFontScaled ? undefined : 2}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
        >
          {t(`${textKey}.subTitle`)}
        </AppText>
      </View>
      <View style={styles.clipboard}>
        <View style={styles.clip} />
        <AppText fontSize="S20" fontWeight="Bold" maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {`${currentChecked ?? 0}/${totalChecklist ?? 0}`}
        </AppText>
        <AppText fontSize="S10" fontWeight="Bold" maxFontSizeMultiplier={maxFontSizeMultiplier}>
          {t('onboardingChecklist.done')}
        </AppText>
      </View>
    </TouchableOpacity>
  );
});

/**
 * `overflow: 'hidden'` cuts the picture off at the rounded corners. The picture is out of the
 * layout and comes first in the banner, so the texts and the clipboard lie on top of it. The clip
 * is placed from the inner edge of the clipboard's border: with top -7 and height 8, it sticks out
 * 4 above the border of 3, covers it, and reaches 1 inside.
 */
const styles = StyleSheet.create({
  banner: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    paddingHorizontal: Space.S12,
    paddingVertical: Space.S8,
    overflow: 'hidden',
    borderRadius: Radius.R8,
    ...gradient(180, Blue[10], Blue[100]),
  },
  picture: {position: 'absolute', right: 0, bottom: 0, opacity: 0.75},
  texts: {flex: 1},
  clipboard: {
    alignItems: 'center',
    // Otherwise, this notice would be taller than the others.
    marginVertical: -3,
    paddingHorizontal: Space.S6,
    borderWidth: 3,
    borderColor: Blue[600],
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
  },
  clip: {position: 'absolute', top: -7, width: 20, height: 8, borderRadius: 3, backgroundColor: Yellow[500]},
});
