/*
 * Shows one item of a combo with its photo, texts, price and a remove button, for the main item
 * and partner items alike. The flag for prices by channel picks one of two price displays:
 * `Prices` under the name, with a delivery and a pickup price, or the caller's ready-made text at
 * the end of the row. The row holds no state and reports a press through `onRemove`.
 */
import {StyleSheet, View} from 'react-native';

import {useComboPromotionMultichannelEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {ComboPart} from '@/shared/promotions/state/comboPromotionPage';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {Prices} from '../../components/Prices';
import {PromotionImage} from '../../components/PromotionImage';
import {pickupPriceOf} from './comboItem';

type Props = {
  item: ComboPart;
  /** True if customers can pick up a combo with this item. */
  sellsPickup: boolean;
  /** The delivery price. Only shown while the flag for prices by channel is off. */
  priceText: string;
  /**
   * Runs at once on a press. The combo form asks for confirmation in the callback that it passes.
   */
  onRemove: () => void;
  /**
   * Also the stem for the button's ID: `combo_partnerItem1` gives `combo_partnerItem1_remove`.
   */
  testID: string;
};

export function ComboRow({item, sellsPickup, priceText, onRemove, testID}: Props) {
  // With the flag on, an item for 20 without a pickup price of its own passes 20 for both
  // channels, because `pickupPriceOf` falls back to the delivery price. If `sellsPickup` is false,
  // the pickup price passed is 0.
  const hasChannelPrices = useComboPromotionMultichannelEnabled();
  const {name, description, photo} = item;
  return (
    <View style={styles.row} testID={testID}>
      <PromotionImage photo={{uri: photo?.smallUrl}} />
      <View style={styles.texts}>
        <AppText fontWeight="Bold" numberOfLines={1}>
          {name.primary}
        </AppText>
        {hasChannelPrices && (
          <Prices onlinePrice={item.price?.exact ?? 0} selfPickupPrice={sellsPickup ? pickupPriceOf(item) : 0} />
        )}
        {Boolean(description?.primary) && (
          <AppText color={Gray[550]} numberOfLines={2}>
            {description?.primary}
          </AppText>
        )}
      </View>
      <View style={styles.end}>
        {!hasChannelPrices && <AppText>{priceText}</AppText>}
        <TouchableOpacity
          accessibilityLabel={`${t('promotion.remove')} ${name.primary}`}
          hitSlop={12}
          onPress={onRemove}
          testID={`${testID}_remove`}
        >
          <Icon name="Bin" width={20} height={20} color={Gray[550]} />
        </TouchableOpacity>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S12},
  texts: {flex: 1, gap: Space.S2},
  end: {alignItems: 'flex-end', gap: Space.S8},
});
