/*
 * Takes an optional total limit for a combo and sends the request to create it. The limit lives in
 * the `enablePromotionManagePage` state: the first row opens a sheet for it, `Quota` edits its
 * number, and `validateLimits` reads it from there on submit, so these parts don't pass it to each
 * other as props.
 */
import {useLayoutEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ScreenProps} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {PriceField} from '@/ui/PriceField';
import {RightArrow} from '@/ui/RightArrow';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

import {LimitedBottomSheet, type LimitedSheet} from '../../components/LimitedBottomSheet';
import {useCreateComboPromotion} from '../../menuDiscount/useCreateComboPromotion';
import {actionsEnablePromotionManagePage} from '../../state/enablePromotionManagePage';
import {validateLimits} from './validateLimits';

function Quota() {
  const dispatch = useAppDispatch();
  const {amountPromotion, error} = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  // Typing clears both errors of this field; the spread keeps those of the other limits.
  const change = (amountPromotion: string) =>
    dispatch(
      actionsEnablePromotionManagePage.setEnablePromotionManagePage({
        amountPromotion,
        error: {...error, errPromotion: false, errNumPromotion: false},
      }),
    );
  // Either error marks the field, but just the missing number has a message.
  return (
    <PriceField
      $endIcon={<AppText>{t('promotion.uses')}</AppText>}
      $errorMessage={error.errPromotion ? t('promotion.requiredQuota') : undefined}
      $hideLabel
      $isError={error.errPromotion || error.errNumPromotion}
      accessibilityLabel={t('promotion.partnerLimited')}
      format={amount => amount && formatNumber(amount, '0,0')}
      isWhole
      onChangeText={change}
      placeholder="100"
      testID="promotionForm_quota"
      value={amountPromotion}
    />
  );
}

/** Lets staff limit how often a new combo can be sold, and creates the combo. */
export function EnableComboPromotionManageForm({navigation}: Pick<ScreenProps, 'navigation'>) {
  // While this is false, `Quota` isn't rendered, and valid limits have a quota of 0 even if
  // `amountPromotion` still has text.
  const isLimited = useAppSelector(({ui}) => ui.enablePromotionManagePage.limitPromotion);
  const sheet = useRef<LimitedSheet>(null);
  const {createComboPromotion} = useCreateComboPromotion();
  // One run covers validation and the request, and `isSending` shows the overlay meanwhile.
  const [submit, isSending] = useOneAtATime(async () => {
    const limits = validateLimits();
    // `undefined` means that validation has already put its errors in the store, so there is
    // nothing left to do here. `validateLimits` leaves `noExpired` out of its result, so the
    // caller adds it.
    if (limits) await createComboPromotion({...limits, noExpired: false});
  });
  const title = t('promotion.createComboSet');
  // A layout effect runs before the screen is painted, so the title doesn't visibly change.
  useLayoutEffect(() => navigation.setOptions({title}), [navigation, title]);

  return (
    <View style={styles.form}>
      <Saving visible={isSending} />
      <TouchableOpacity
        onPress={() => sheet.current?.openModal('limitPromotion')}
        style={styles.row}
        testID="promotionForm_limit"
      >
        <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
          {t('promotion.partnerLimited')}
        </AppText>
        <AppText color={Gray[550]}>{t(isLimited ? 'promotion.limited' : 'promotion.unlimit')}</AppText>
        <RightArrow />
      </TouchableOpacity>
      <AppText color={Gray[550]}>
        {t(isLimited ? 'promotion.inActivePromotionLimited' : 'promotion.partnerUnlimited')}
      </AppText>
      {isLimited && <Quota />}
      <AppButton onPress={submit} testID="promotionForm_create" />
      <LimitedBottomSheet ref={sheet} />
    </View>
  );
}

const styles = StyleSheet.create({
  form: {gap: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 44},
  title: {flex: 1},
});
