/*
 * Draws a row of up to three square cards that lead to the shop's reviews, to sharing and to the
 * onboarding checklist. The share card is always there; the others depend on permissions, remote
 * configuration and the shop's data. `ChecklistCard` loads its own data and decides for itself
 * whether to appear, and all three use `Card` for the same look. Each press sends a tracking event
 * before it opens its target.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {openDeliveryApp} from '@/base/openDeliveryApp';
import {isVersionAllowed} from '@/base/version';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {GrowthMissionPath, useGrowthMissionFlow} from '@/shared/checklist/growthMission';
import {actionsOnboardingChecklist} from '@/shared/checklist/operations/onboardingChecklist';
import {isSpTcTier} from '@/shared/shop/businessTier';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {useLoadEachVisit} from '@/store/useEnsureLoaded';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Images} from '@/ui/images/Images';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';
import {businessChecklistTracking, reviewTracking, shareTracking} from './overviewTracker';
import {useMayEditShopProfile} from './useMayEditShopProfile';

/** Links to the shop's reviews, to sharing it, and to the checklist of missing details. */
export function OtherSettings() {
  const shop = useRestaurant();
  const isWide = useIsWide();
  // The remote value is turned into a string before the version check, so a value that arrives as
  // another type can be passed too. The review card needs this check and also the permission to
  // view reviews.
  const hasReviews = isVersionAllowed(String(useRemoteConfigValue('seeReviewsAllowVersion')));
  // The public id becomes part of the path in the delivery app: for P7 it ends in `r/P7/info`.
  const openReviews = () => {
    reviewTracking();
    void openDeliveryApp(`roamly://app/service/food/r/${shop?.businessInformation.publicId ?? ''}/info`);
  };
  const share = () => {
    shareTracking();
    navigate('share');
  };
  return (
    <View style={[styles.row, isWide && styles.wide]}>
      {hasReviews && (
        <PermissionWrapper scope="REVIEW_VIEW">
          <Card
            icon={<RoamlyLogo size={31} />}
            onPress={openReviews}
            testID="myRestaurant_reviews"
            text={t('my_restaurant.home.review')}
          />
        </PermissionWrapper>
      )}
      <Card
        icon={<Icon name="Share" width={31} height={31} color={Orange[600]} />}
        onPress={share}
        testID="myRestaurant_share"
        text={t('my_restaurant.home.share')}
      />
      <ChecklistCard />
    </View>
  );
}

/**
 * A component of its own, so that its early return hides just this card and leaves the rest of the
 * row in place.
 */
function ChecklistCard() {
  const shop = useRestaurant();
  const mayEditShopProfile = useMayEditShopProfile();
  const isMart = useIsMart();
  const {value: path} = useGrowthMissionFlow();
  const checklist = useAppSelector(({onboardingChecklist}) => onboardingChecklist.value);
  // This must stay above the return below. Hooks have to run in the same order on every render,
  // and with no checklist in the store yet the component would return before it ever asked for
  // one.
  useLoadEachVisit(checklist !== undefined, () => actionsOnboardingChecklist.getOnboardingChecklist());
  const isManagedByPlatform = isSpTcTier(shop);
  // A checklist without details is treated like one that isn't loaded: no card. Shops of this tier
  // get none either, even if the user may edit.
  if (!mayEditShopProfile || isManagedByPlatform || !checklist?.details?.length) return null;

  const open = () => {
    businessChecklistTracking();
    // True only for a shop that isn't a mart and whose flow has resolved to growth missions. While
    // the path has no value, the comparison is false and the checklist opens without them.
    const hasGrowthMissions = !isMart && path === GrowthMissionPath.GROWTH_MISSION;
    navigate('businessChecklistNew', {isWhitelist: hasGrowthMissions});
  };
  return (
    <Card
      icon={
        checklist.checked ? (
          <Images.BasicChecklist width={40} height={40} />
        ) : (
          <Icon name="SmileFace" width={44} height={44} />
        )
      }
      onPress={open}
      testID="myRestaurant_checklist"
      text={t(checklist.checked ? 'onboardingChecklist.badge.ready' : 'onboardingChecklist.badge.prepare')}
    />
  );
}

/**
 * The caller sizes the icon; `Card` only centres it in a slot of fixed height.
 */
type CardProps = {icon: ReactNode; text: string; onPress: () => void; testID: string};

const Card = ({icon, text, onPress, testID}: CardProps) => (
  <TouchableOpacity onPress={onPress} style={styles.card} testID={testID}>
    <View style={styles.icon}>{icon}</View>
    <AppText fontWeight="Medium" numberOfLines={2} textAlign="center">
      {text}
    </AppText>
  </TouchableOpacity>
);

/**
 * The negative margin of the row cancels the outer margin of the first and last card. On wide
 * screens, where cards start at the left, the first one therefore lines up with the content around
 * it.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', marginHorizontal: -Space.S8},
  wide: {justifyContent: 'flex-start'},
  card: {
    // Three cards fit on a small phone.
    flexShrink: 1,
    alignItems: 'center',
    gap: Space.S4,
    width: 109,
    minHeight: 109,
    margin: Space.S8,
    padding: Space.S4,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
    backgroundColor: Gray.white,
    boxShadow: '0 2px 4px rgba(0, 0, 0, 0.08)',
  },
  // As high as the largest icon, so that the texts below are aligned.
  icon: {justifyContent: 'center', height: 44},
});
