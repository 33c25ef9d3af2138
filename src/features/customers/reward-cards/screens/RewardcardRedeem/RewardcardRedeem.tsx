/*
 * Shows what a redeemed code was for: the member, the item with its picture and points, and the
 * item's conditions. All of it comes from the `receipt` in the route's params, so nothing is
 * loaded here. The redemption is already done when the page opens, and the button only tracks the
 * event and goes back to the counter page. Without a receipt the page draws nothing and asks to be
 * left.
 */
import {Image, StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
import type {Screen} from '@/base/screen';
import {trackEvent} from '@/base/tracking';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import type {Redemption} from '@/shared/reward-cards/state/crm';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';
import {Icon} from '@/ui/Icon';
import {pictureSource} from '@/ui/photos/pictureSource';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';
import {useBackTo} from '@/ui/useBackTo';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {GiftPicture} from '../../pictures';

/**
 * `redemption` can be null or missing, so `NonNullable` is needed before its `item` type can be
 * read.
 */
type Item = NonNullable<Redemption['redemption']>['item'];

/** In Thai for all languages, like the shop's own texts about its items. */
function conditionsOf({quota, endTime}: Item): string[] {
  const conditions: string[] = [];
  // A missing quota and a limit of 0 both count as no limit. A limit of 100 gives a line with that
  // number, and an item with neither limit nor end date gives an empty list, which leaves just the
  // heading on the page.
  const limit = quota?.limit ?? 0;
  if (limit > 0) conditions.push(`• จำกัดจำนวนผู้ใช้ ${limit} สิทธิ์/สาขา`);
  if (endTime) conditions.push(`• จะใช้ได้ถึงวันที่ ${formatDate(endTime, 'DD MMMM YYYY')}`);
  // The page uses these texts as React keys, so two conditions must not have the same wording.
  return conditions;
}

const Label = ({text}: {text: string}) => (
  <AppText color={Gray[550]} style={styles.label}>
    {text}
  </AppText>
);

type Params = {
  /** Missing if a link has opened the page. */
  receipt?: Redemption;
};

/** The receipt for a code that was just redeemed. */
const RewardcardRedeem: Screen<Params> = ({route}) => {
  // The fallback to an empty object lets both names be read without a receipt; they are then
  // undefined.
  const {redemption, media} = route.params.receipt ?? {};
  const backTo = useBackTo('rewardcardMain');
  // Must stay above the early return, because React needs the same hooks in the same order on
  // every render.
  useLeaveUnless(Boolean(redemption));
  if (!redemption) return null;

  const {card, item} = redemption;
  // Leaving the page in another way skips only the tracking; the code stays redeemed.
  const confirm = () => {
    trackEvent('reward_redeem_success');
    backTo();
  };
  // The card and its member may be missing: the name is then left empty, and the brackets for the
  // phone number remain. The unit is singular only for exactly 1, so 0 gives "points".
  return (
    <FormPage button={t('rewardCard.confirm_redeem')} onPress={confirm} testID="rewardcardRedeem_confirm">
      <View>
        {/* Small, since two notices would cover the item on a small phone otherwise. */}
        <GiftPicture width="100%" height={64} />
        <AppText fontSize="S20" fontWeight="Bold" role="heading" textAlign="center">
          {t('rewardCard.success')}
        </AppText>
      </View>
      <View>
        <Label text={t('rewardCard.member_name')} />
        <AppText fontSize="S16">
          {`${card?.member?.name ?? ''} (${formatPhoneNumberDisplay(card?.phoneNumber.number)})`}
        </AppText>
      </View>
      <View style={styles.item}>
        <Label text={t('rewardCard.item')} />
        <View style={styles.row}>
          <Image source={pictureSource(media?.largeUrl)} style={styles.picture} />
          <View style={styles.texts}>
            <AppText fontSize="S16" fontWeight="Bold">
              {item.name}
            </AppText>
            <View style={styles.points}>
              <Icon name="Reward" color={Orange[600]} width={20} height={20} />
              <AppText color={Orange[600]}>
                {`${item.point} ${t('rewardCard.point_redeem', {point: item.point === 1 ? 'point' : 'points'})}`}
              </AppText>
            </View>
          </View>
        </View>
        <Label text={t('rewardCard.detail')} />
        <AppText>{item.description}</AppText>
        <Label text={t('rewardCard.condition')} />
        {conditionsOf(item).map(text => (
          <AppText key={text}>{text}</AppText>
        ))}
      </View>
    </FormPage>
  );
};

/**
 * The picture has a fixed size and `texts` takes the rest of the row, so a long item name wraps
 * beside the picture.
 */
const styles = StyleSheet.create({
  label: {marginTop: Space.S8},
  item: {borderTopWidth: 1, borderColor: Gray[100]},
  row: {flexDirection: 'row', gap: Space.S12, marginTop: Space.S8},
  picture: {width: 80, height: 80, borderRadius: Radius.R8},
  texts: {flex: 1},
  points: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});

export default RewardcardRedeem;
