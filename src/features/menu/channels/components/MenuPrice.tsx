/*
 * Draws the section of the item form that sets where an item is sold and for how much. Each row
 * reads its own flag and price from `form` and reports a partial change, which the caller has to
 * merge and pass back, since nothing is stored here. Ticks and prices go through separate
 * callbacks. The self-pickup row appears only for eligible shops, and it is the only one that
 * depends on a setting outside the form and asks before it is unticked.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatPrice} from '@/shared/menu/formatPrice';
import {useIsPickupEligible, useSellsSelfPickup} from '@/shared/menu/pickup';
import {PickupAvailabilityActivateTip, PickupGpActivateTip} from '@/shared/menu/SelfPickupTip';
import {Hint} from '@/shared/tutorials/Hint';
import type {Field} from '@/store/formFields';
import {useAppDispatch} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {actionsAlert} from '@/store/operations/alert';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {PriceField} from '@/ui/PriceField';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FETCHO_BLUE, Gray, Green, Red, Space} from '@/ui/tokens';
import {ExplainChannels} from '../../editor/screens/EditMenu/ExplainChannels';
import {Section} from '../../editor/screens/EditMenu/Section';
import type {ItemForm} from '../../editor/state/editMenuPage';

/** Whether an item is sold for delivery, self-pickup and dine-in, and the price of each. */
export type WaysToSell = Pick<
  ItemForm,
  'deliveryAvailable' | 'onlinePrice' | 'selfPickupAvailable' | 'selfPickupPrice' | 'offlineAvailable' | 'offlinePrice'
>;

type FormProps = {
  form: WaysToSell;
  /**
   * Gets one price as a new field that holds just `value`. A shallow merge into the form therefore
   * also removes the former error message of that price.
   */
  onChangePrice: (change: Partial<WaysToSell>) => void;
  /**
   * Gets one flag, such as `{offlineAvailable: false}`. The price isn't part of the change, so
   * unticking doesn't clear it here.
   */
  onToggle: (change: Partial<WaysToSell>) => void;
  testID: string;
};

/**
 * `errorMessage` is about the section as a whole and takes the place of the description. Errors of
 * a single price come with its field in `form`.
 */
type Props = FormProps & {errorMessage?: string; openExplanation: () => void};

/** The prices for delivery, self-pickup and dine-in, each with a checkbox. */
export function MenuPrice({errorMessage, openExplanation, ...formProps}: Props) {
  const isMart = useIsMart();
  const isPickupEligible = useIsPickupEligible();
  // Follows the same flag as the self-pickup row, so that the description matches the rows shown.
  const descriptionKey = isPickupEligible ? 'enabledFetcho' : 'disabledFetcho';
  return (
    <Section
      action={<ExplainChannels onPress={openExplanation} />}
      errorMessage={errorMessage}
      title={t('menu.salesChannel.title')}
    >
      {!errorMessage && (
        <AppText color={Gray[550]} fontSize="S12">
          {t(`menu.salesChannel.description.${descriptionKey}`)}
        </AppText>
      )}
      <View style={styles.rows}>
        <OnlinePrice {...formProps} />
        {!isMart && (
          <Hint
            name="showMenuSalesChannelTooltip"
            description={t('menu.salesChannel.tooltip')}
            triangleAlign="flex-start"
          />
        )}
        {isPickupEligible && <SelfPickupPrice {...formProps} />}
        <OfflinePrice {...formProps} />
      </View>
      {/* These two also load the settings that `useSellsSelfPickup` needs. */}
      <PickupGpActivateTip />
      <PickupAvailabilityActivateTip />
    </Section>
  );
}

/** This price stays editable without delivery, since it is the default for the other two. */
const OnlinePrice = ({form: {deliveryAvailable, onlinePrice}, onChangePrice, onToggle, testID}: FormProps) => (
  <PriceRow
    isSold={deliveryAvailable}
    isPriceEditable
    icon={<RoamlyLogo color={deliveryAvailable ? Green[400] : Gray[500]} size={20} />}
    onChange={value => onChangePrice({onlinePrice: {value}})}
    onToggle={() => onToggle({deliveryAvailable: !deliveryAvailable})}
    price={onlinePrice}
    text={t('menu.salesChannel.online')}
    testID={`${testID}_online`}
  />
);

function SelfPickupPrice({form: {selfPickupAvailable, selfPickupPrice}, onChangePrice, onToggle, testID}: FormProps) {
  const dispatch = useAppDispatch();
  const sellsSelfPickup = useSellsSelfPickup();
  // The item's flag alone isn't enough. If it is true while the shop doesn't sell self-pickup, the
  // row is unticked and locked and its price is read-only. The flag itself stays true, so the tick
  // is back as soon as the shop sells self-pickup.
  const isSold = selfPickupAvailable && sellsSelfPickup;
  // Asks only before unticking; ticking takes effect at once. "Cancel" has no handler and leaves
  // the form as it is.
  const askToDisable = () =>
    dispatch(
      actionsAlert.setCustomAlert(
        t('menu.salesChannel.disablePickupConfirmation.title'),
        t('menu.salesChannel.disablePickupConfirmation.description'),
        [
          {text: t('common.cancel')},
          {text: t('common.confirm'), onPress: () => onToggle({selfPickupAvailable: false})},
        ],
      ),
    );
  return (
    <PriceRow
      isSold={isSold}
      isCheckBoxLocked={!sellsSelfPickup}
      isPriceEditable={isSold}
      icon={<Icon name="PickupLogo" width={20} height={20} color={isSold ? FETCHO_BLUE : Gray[500]} />}
      onChange={value => onChangePrice({selfPickupPrice: {value}})}
      onToggle={() => (isSold ? askToDisable() : onToggle({selfPickupAvailable: true}))}
      price={selfPickupPrice}
      text={t('menu.salesChannel.pickup')}
      testID={`${testID}_selfPickup`}
    />
  );
}

/**
 * Unlike the delivery price, this one is locked while its box is unticked. Unlike self-pickup, the
 * box changes at once in both directions.
 */
const OfflinePrice = ({form: {offlineAvailable, offlinePrice}, onChangePrice, onToggle, testID}: FormProps) => (
  <PriceRow
    isSold={offlineAvailable}
    isPriceEditable={offlineAvailable}
    icon={<Icon name="Cutlery" width={20} height={20} color={offlineAvailable ? Red[800] : Gray[500]} />}
    onChange={value => onChangePrice({offlinePrice: {value}})}
    onToggle={() => onToggle({offlineAvailable: !offlineAvailable})}
    price={offlinePrice}
    text={t('menu.salesChannel.offline')}
    testID={`${testID}_offline`}
  />
);

type RowProps = {
  isSold: boolean;
  /**
   * Left out, the box can be pressed. Only the self-pickup row sets it.
   */
  isCheckBoxLocked?: boolean;
  /**
   * Separate from `isSold`, because the delivery row stays editable when it is unticked.
   */
  isPriceEditable: boolean;
  icon: ReactNode;
  onChange: (price: string) => void;
  onToggle: () => void;
  /**
   * The text together with its own error message, which is shown at the field.
   */
  price: Field<string>;
  text: string;
  /**
   * Goes to the checkbox unchanged and to the price field with "Price" added: `menu_online` gives
   * `menu_online` and `menu_onlinePrice`.
   */
  testID: string;
};

const PriceRow = ({
  isSold,
  isCheckBoxLocked,
  isPriceEditable,
  icon,
  onChange,
  onToggle,
  price,
  text,
  testID,
}: RowProps) => (
  <View style={styles.row}>
    <CheckBox
      active={isSold}
      disable={isCheckBoxLocked}
      onActive={onToggle}
      style={styles.channel}
      text={text}
      testID={testID}
    />
    <PriceField
      $errorMessage={price.errorMessage}
      $label={t('menu.menu_price')}
      $startIcon={icon}
      editable={isPriceEditable}
      format={formatPrice}
      isWhole
      onChangeText={onChange}
      style={styles.price}
      testID={`${testID}Price`}
      value={price.value}
    />
  </View>
);

const styles = StyleSheet.create({
  rows: {gap: Space.S8, paddingTop: Space.S8},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: Space.S12},
  channel: {flex: 1, minHeight: 44},
  price: {flex: 1},
});
