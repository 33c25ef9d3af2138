/*
 * Shows one amount for each sales channel, without its sign. Each field writes its text through
 * `changeChoice` to its own price in the store, and `signPrices` adds the sign on saving. Until
 * then, the sign on screen comes from the chosen condition, not from the stored price. The
 * self-pickup field also depends on the shop's contract and on errors that `saveChoice` has set.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {useIsPickupEligible, useSellsSelfPickup} from '@/shared/menu/pickup';
import type {Field} from '@/store/formFields';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Space} from '@/ui/tokens';
import {MultiChannelDescriptionModal} from '../../../channels/components/MultiChannelDescriptionModal';
import {ValueCondition} from '../../state/editOptionPage';
import {ExplainChannels} from '../EditMenu/ExplainChannels';
import {changeChoice} from './choiceForm';

/** Fields for the price change of the choice: on delivery, self-pickup and dine-in. */
export function PropertySalesChannel() {
  const dispatch = useAppDispatch();
  // Each `onChange` below stores a new object with just `value`, so typing in a field also clears
  // its error.
  const {additionalPrice, offlinePrice} = useAppSelector(({ui}) => ui.editOptionPage.editPropertyValue);
  const [isExplained, setIsExplained] = useState(false);
  return (
    <View style={styles.section}>
      <MultiChannelDescriptionModal onClose={() => setIsExplained(false)} visible={isExplained} />
      <View style={styles.head}>
        <AppText fontWeight="Bold" fontSize="S16">
          {t('menu_option.salesChannel.title')}
        </AppText>
        <ExplainChannels onPress={() => setIsExplained(true)} />
      </View>
      <AppText color={Gray[500]}>{t('menu_option.salesChannel.description')}</AppText>
      <Channel
        label={t('menu_option.salesChannel.delivery')}
        icon={<RoamlyLogo size={20} />}
        price={additionalPrice}
        onChange={value => dispatch(changeChoice({additionalPrice: {value}}))}
        testID="editProperty_additionalPrice"
      />
      <PickupChannel />
      <Channel
        label={t('menu_option.salesChannel.offline')}
        icon={<Icon name="SpoonFork" width={20} height={20} />}
        price={offlinePrice}
        onChange={value => dispatch(changeChoice({offlinePrice: {value}}))}
        testID="editProperty_offlinePrice"
      />
    </View>
  );
}

/** Without a contract for self-pickup, a shop only sees the field to correct a wrong price. */
function PickupChannel() {
  // `saveChoice` checks this price even while the field is hidden. Say the option has "600" and
  // the limit is 500: unchanged, it passes, but after a switch to a decrease it is "-600", which
  // differs and is too high. Without the field, staff would be unable to correct it.
  const dispatch = useAppDispatch();
  const price = useAppSelector(({ui}) => ui.editOptionPage.editPropertyValue.selfPickupPrice);
  const isEligible = useIsPickupEligible();
  const isPickupOn = useSellsSelfPickup();
  // The field stays when typing clears the error.
  const [wasWrong, setWasWrong] = useState(false);
  // Sets state while rendering, so React renders again at once with the field in place. The check
  // of `wasWrong` is needed to stop this from repeating for as long as the error is there.
  if (price.errorMessage && !wasWrong) setWasWrong(true);
  // With a contract, the field is there even if self-pickup is off, but then it is locked. Without
  // one, it stays editable once it appears, as it is there to be corrected.
  if (!isEligible && !wasWrong) return null;
  return (
    <Channel
      label={t('menu_option.salesChannel.selfPickup')}
      icon={<Icon name="PickupLogo" width={20} height={20} color={isPickupOn ? FETCHO_BLUE : Gray[300]} />}
      price={price}
      isDisabled={isEligible && !isPickupOn}
      onChange={value => dispatch(changeChoice({selfPickupPrice: {value}}))}
      testID="editProperty_selfPickupPrice"
    />
  );
}

/**
 * What differs between the channels. `Channel` itself stores nothing and hands each new text to
 * `onChange`.
 */
type ChannelProps = {
  label: string;
  icon: ReactNode;
  /**
   * The value may have a minus if it was saved as a decrease. An empty value means that no amount
   * is entered.
   */
  price: Field<string>;
  isDisabled?: boolean;
  onChange: (price: string) => void;
  testID: string;
};

/** A field for the amount. `PriceCondition` decides whether it raises or lowers the price. */
function Channel({label, icon, price: {value, errorMessage}, isDisabled = false, onChange, testID}: ChannelProps) {
  // The minus is taken off the stored value, and `format` puts the sign of the current condition
  // in front: "-15" shows a minus for a decrease, but a plus as soon as staff choose an increase.
  // An empty text gets no sign, so an empty field doesn't look like an amount.
  const isDecrease = useAppSelector(({ui}) => ui.editOptionPage.valueCondition === ValueCondition.Decrease);
  return (
    <View style={styles.channel}>
      <AppText style={styles.label}>{label}</AppText>
      <PriceField
        $errorMessage={errorMessage}
        $label={t('menu_option.choice_price')}
        $startIcon={icon}
        accessibilityLabel={`${label} ${t('menu_option.choice_price')}`}
        editable={!isDisabled}
        format={text => text && `${isDecrease ? '-' : '+'} ${formatPrice(text)}`}
        isWhole
        onChangeText={onChange}
        style={styles.price}
        testID={testID}
        value={value.replace('-', '')}
      />
    </View>
  );
}

/**
 * In a channel's row, the label takes one third and the price two thirds of the width that the gap
 * leaves, so the price fields line up whatever the length of their labels.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S8},
  head: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  channel: {flexDirection: 'row', gap: Space.S16, marginTop: Space.S8},
  label: {flex: 1, marginTop: Space.S12},
  price: {flex: 2},
});
