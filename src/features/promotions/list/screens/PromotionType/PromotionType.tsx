/*
 * Shows a column of cards, one for each kind of promotion, and opens the matching list on a press.
 * The cards for the storefront and for delivery are fixed, while the one for reward cards depends
 * on the store and can turn up while the screen is open. A press goes through `openList`, which
 * hands the kind to the list as a route param or, for one kind, follows a remote setting to
 * another screen.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {getRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {useLoadCard} from '@/shared/reward-cards/useLoadCard';
import {visibleCrmFeature} from '@/shared/reward-cards/visibleCrmFeature';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Icon} from '@/ui/Icon';
import type {IconName} from '@/ui/icons/drawings';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Gray, Orange, Radius, Space} from '@/ui/tokens';

import {RoundPicture} from '../../components/RoundPicture';

/**
 * Reads the setting at the press, not while rendering, so a value that arrives late still counts.
 * Without a `tab` in the params, `useHandleParams` shows the active promotions of the kind and
 * then clears the param.
 */
function openList(promotionType: PromotionType) {
  if (promotionType === PromotionType.SMP && getRemoteConfigValue('selfCouponWebview')) navigate('omxPromotion');
  else navigate('promotionList', {promotionType});
}

type Props = {image: IconName; title: string; description: string; promotionType: PromotionType};

/**
 * The `testID` ends in the enum value, so tests that look up a card depend on the values of
 * `PromotionType`.
 */
const KindCard = ({image, title, description, promotionType}: Props) => (
  <TouchableOpacity
    onPress={() => openList(promotionType)}
    style={styles.card}
    testID={`promotionType_${promotionType}`}
  >
    <RoundPicture name={image} />
    <View style={styles.texts}>
      <View style={styles.title}>
        <AppText fontSize="S16" fontWeight="Bold" style={styles.text}>
          {title}
        </AppText>
        <Icon name="RightArrow" width={16} height={16} color={Gray[700]} />
      </View>
      <AppText color={Gray[500]}>{description}</AppText>
    </View>
  </TouchableOpacity>
);

/** Lets shops with a cash register system (POS) choose the kind of promotions to manage. */
export default function PromotionTypeScreen() {
  // The spinner needs this flag and a missing reward card entry. If the store already allows that
  // card, it shows at once, and a reload brings no spinner. If loading ends without it, the
  // spinner goes and two cards remain.
  const [, , isLoading] = useLoadCard();
  const hasRewardCards = useAppSelector(visibleCrmFeature);
  return (
    <CustomSafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.list}>
        <KindCard
          image="Store"
          title={t('promotionType.storeFront')}
          description={t('promotionType.storeFrontDescription')}
          promotionType={PromotionType.Offline}
        />
        <KindCard
          image="BikeDelivery"
          title={t('promotionType.roamlyDelivery')}
          description={t('promotionType.roamlyDeliveryDescription')}
          promotionType={PromotionType.SMP}
        />
        {hasRewardCards && (
          <KindCard
            image="Reward"
            title={t('promotionType.crm')}
            description={t('promotionType.crmDescription')}
            promotionType={PromotionType.CRM}
          />
        )}
        {isLoading && !hasRewardCards && <ActivityIndicator color={Orange[600]} />}
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * `flex: 1` gives the texts the width left beside the picture, and `flexShrink` lets a long title
 * wrap instead of pushing the arrow out of the row.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  list: {...Column.List, gap: Space.S16, padding: Space.S16},
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S16,
    padding: Space.S16,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
  },
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
