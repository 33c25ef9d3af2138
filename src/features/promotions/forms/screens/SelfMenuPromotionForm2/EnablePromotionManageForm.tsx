/*
 * Sends the request to create an item discount, after an optional choice to leave it inactive. The
 * choice is kept as `active` in the state that also holds the limits, and `validateLimits` returns
 * it as `enable`, so the checkbox and the request meet in the store. `menu` just serves to
 * recognize a combo.
 */
import {StyleSheet, View} from 'react-native';

import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {findComboPartner} from '@/shared/promotions/combos';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';

import {useCreateComboPromotion} from '../../menuDiscount/useCreateComboPromotion';
import {actionsEnablePromotionManagePage} from '../../state/enablePromotionManagePage';
import {validateLimits} from './validateLimits';

/**
 * Has no state of its own: it reports the opposite of `active`, and the parent stores it.
 */
function ActiveBox({active, onActive}: {active: boolean; onActive: (active: boolean) => void}) {
  return (
    <View style={styles.active}>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('promotion.active_promotion')}
      </AppText>
      <CheckBox
        active={active}
        onActive={() => onActive(!active)}
        text={t('promotion.active_box')}
        testID="promotionForm_active"
      />
    </View>
  );
}

/** Creates a discount on a menu item. Except for combos, staff can create it switched off. */
export function EnablePromotionManageForm({menu}: {menu: MenuItem}) {
  const dispatch = useAppDispatch();
  // Without the checkbox, this keeps the value from the store, which is true in `freshQuotas`.
  const active = useAppSelector(({ui}) => ui.enablePromotionManagePage.active);
  const {partners} = useComboPartners();
  // The page type can't tell, since this form is rendered for `PromotionCreateType.SMP` alone, so
  // the name decides.
  const isCombo = findComboPartner(menu.name.primary, partners) !== undefined;
  const {createSMPPromotion} = useCreateComboPromotion();
  const [submit, isSending] = useOneAtATime(async () => {
    // The limits are 0, since this form has no fields for them.
    const limits = validateLimits();
    // `undefined` stands for a failed check, and then no request goes out.
    if (limits) await createSMPPromotion({...limits, noExpired: false});
  });
  return (
    <View style={styles.form}>
      <Saving visible={isSending} />
      {!isCombo && (
        <ActiveBox
          active={active}
          onActive={value => dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({active: value}))}
        />
      )}
      <AppButton onPress={submit} text={t('promotion.create_promotion')} testID="promotionForm_create" />
    </View>
  );
}

const styles = StyleSheet.create({
  form: {gap: Space.S24},
  active: {gap: Space.S12},
});
