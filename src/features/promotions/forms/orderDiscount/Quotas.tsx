/*
 * Shows up to three rows, one for each limit on the use of the discount. A press on a row opens
 * the one shared bottom sheet with the name of that limit, and an amount can be entered only while
 * the limit is on. The limits, amounts and error flags live in the store, and typed amounts go
 * there through `change`. Whether the total is shown depends on the other page's state, namely on
 * `noExpired`.
 */
import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FormHeading} from '@/ui/FormHeading';
import {PriceField} from '@/ui/PriceField';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {LimitedBottomSheet, type LimitedSheet} from '../components/LimitedBottomSheet';
import {actionsEnablePromotionManagePage, type EnablePromotionManagePage} from '../state/enablePromotionManagePage';
import {orderDiscountLimits} from './messages';
import {ValueToggle} from './ValueToggle';

const texts = 'minimumPurchasePromotion';

type RowProps = {
  title: string;
  description: string;
  /**
   * Picks the status text at the end of the row, and decides whether `children` are rendered.
   */
  isLimited: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
};

/**
 * The description and the children lie outside the touchable part, so that a tap into the amount
 * field doesn't open the sheet.
 */
const Row = ({title, description, isLimited, onPress, testID, children}: RowProps) => (
  <View style={styles.part}>
    <TouchableOpacity onPress={onPress} style={styles.row} testID={testID}>
      <View style={styles.title}>
        <FormHeading text={title} />
      </View>
      <AppText color={Gray[550]}>{t(isLimited ? 'promotion.limited' : 'promotion.unlimit')}</AppText>
      <RightArrow />
    </TouchableOpacity>
    <AppText color={Gray[550]}>{description}</AppText>
    {isLimited && children}
  </View>
);

/**
 * An empty text is returned as it is and doesn't reach `formatNumber`, so a cleared field can stay
 * empty. The text "1500" becomes "1,500".
 */
const withCommas = (amount: string) => amount && formatNumber(amount, '0,0');

type AmountProps = {
  label: string;
  unit: string;
  value: string;
  onChange: (amount: string) => void;
  /**
   * Not optional, so each caller has to decide what to show, even if that is `undefined`.
   */
  errorMessage: string | undefined;
  testID: string;
};

const Amount = ({label, unit, value, onChange, errorMessage, testID}: AmountProps) => (
  <PriceField
    $endIcon={<AppText>{unit}</AppText>}
    $errorMessage={errorMessage}
    $hideLabel
    accessibilityLabel={label}
    format={withCommas}
    isWhole
    onChangeText={onChange}
    placeholder="100"
    testID={testID}
    value={value}
  />
);

/**
 * Picks the text for the total. An invalid total of 20 with 30 uses so far gets the text that
 * names the 30. A total of 0 with no uses isn't below `usedQuota`, so it gets the general text.
 */
function getTotalMessage({error, amountPromotion, usedQuota}: EnablePromotionManagePage) {
  const {errPromotion: isMissing, errNumPromotion: isInvalid} = error;
  if (isInvalid && Number(amountPromotion) < usedQuota) {
    return t('promotion.requiredMoreThanUsedQuota', {used: usedQuota});
  }
  // A missing and an invalid number share one text. Without either flag there is no message,
  // whatever the amount is, so nothing is shown until a check has set a flag.
  return isMissing || isInvalid ? t('promotion.requiredQuota') : undefined;
}

/** How often the discount may be used: in all, in a day, and by one customer. */
export function Quotas() {
  const dispatch = useAppDispatch();
  // The rows open the sheet through this ref. It is empty until the sheet is mounted, hence the
  // `?.` in the handlers.
  const sheet = useRef<LimitedSheet>(null);
  // A discount without an end has no row for the total. The amount typed earlier stays in the
  // store while the row is hidden.
  const hasEnd = useAppSelector(({ui}) => !ui.minimumPurchasePromotionPage.noExpired.value);
  const quotas = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  const {limitPromotion, amountPromotion, limitPerDay, amountPerDay, limitPerUser, amountPerUser, error} = quotas;
  // `error` is sent as a whole object, so the old flags have to be spread in first. Typing a daily
  // amount clears `errPerDay` and `errNumDay`, while an error at the total stays until that field
  // is edited.
  const change = (fields: Partial<EnablePromotionManagePage>, clearedErrors: EnablePromotionManagePage['error']) =>
    dispatch(
      actionsEnablePromotionManagePage.setEnablePromotionManagePage({...fields, error: {...error, ...clearedErrors}}),
    );
  // The limit for one customer offers the choices of the remote config as chips, where the other
  // two have a plain field. The single `LimitedBottomSheet` at the end serves all rows, and the
  // argument of `openModal` tells it which limit is meant.
  return (
    <>
      {hasEnd && (
        <Row
          description={t(`${texts}.limitPromotion.${limitPromotion ? 'limitDescription' : 'unlimitDescription'}`)}
          isLimited={limitPromotion}
          onPress={() => sheet.current?.openModal('limitPromotion')}
          testID="orderDiscount_limitPromotion"
          title={t(`${texts}.limitPromotion.title`)}
        >
          <Amount
            errorMessage={getTotalMessage(quotas)}
            label={t(`${texts}.limitPromotion.title`)}
            onChange={amount => change({amountPromotion: amount}, {errPromotion: false, errNumPromotion: false})}
            testID="orderDiscount_amountPromotion"
            unit={t('promotion.redeemable')}
            value={amountPromotion}
          />
        </Row>
      )}
      <Row
        description={t(`${texts}.limitDaily.${limitPerDay ? 'limitDescription' : 'unlimitDescription'}`)}
        isLimited={limitPerDay}
        onPress={() => sheet.current?.openModal('limitPerDay')}
        testID="orderDiscount_limitPerDay"
        title={t(`${texts}.limitDaily.title`)}
      >
        <Amount
          errorMessage={error.errPerDay || error.errNumDay ? t('promotion.requiredQuota') : undefined}
          label={t(`${texts}.limitDaily.title`)}
          onChange={amount => change({amountPerDay: amount}, {errPerDay: false, errNumDay: false})}
          testID="orderDiscount_amountPerDay"
          unit={t('promotion.dailyQuota')}
          value={amountPerDay}
        />
      </Row>
      <Row
        description={t(`${texts}.limitUser.${limitPerUser ? 'limitDescription' : 'unlimitDescription'}`)}
        isLimited={limitPerUser}
        onPress={() => sheet.current?.openModal('limitPerUser')}
        testID="orderDiscount_limitPerUser"
        title={t('promotion.userQuotaLimit.title')}
      >
        <ValueToggle
          customUnit={t('promotion.userQuotaLimit.userQuota', {value: ''})}
          data={orderDiscountLimits().userQuotaChoices.map(value => ({
            name: t('promotion.userQuotaLimit.userQuota', {value}),
            value,
          }))}
          errorMessage={error.errPerUser || error.errNumUser ? t('promotion.userQuotaLimit.required') : undefined}
          label={t('promotion.userQuotaLimit.title')}
          onSelectValue={amount => change({amountPerUser: amount}, {errPerUser: false, errNumUser: false})}
          selectedValue={amountPerUser}
          testID="orderDiscount_amountPerUser"
        />
      </Row>
      <LimitedBottomSheet ref={sheet} />
    </>
  );
}

/**
 * `title` takes the free width, which pushes the status and the arrow to the end of the row.
 */
const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 44},
  title: {flex: 1},
});
