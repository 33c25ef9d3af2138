/*
 * Picks the final form by the kind of promotion in the store: a total limit for a combo, the
 * active checkbox for a plain item discount. The permission check wraps the whole form, and inside
 * it the item from the first form is required. The pieces share their data through the store, so
 * only `navigation` and `menu` go down as props.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen, ScreenProps} from '@/base/screen';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionGuard} from '@/ui/PermissionGuard';
import {Column, Gray, Space} from '@/ui/tokens';

import {Redirect} from '../../components/Redirect';
import {EnableComboPromotionManageForm} from './EnableComboPromotionManageForm';
import {EnablePromotionManageForm} from './EnablePromotionManageForm';

function Form({navigation}: Pick<ScreenProps, 'navigation'>) {
  const menu = useAppSelector(({ui}) => ui.smpPromotionFormPage.menu);
  const type = useAppSelector(({ui}) => ui.createPromotionPage.type);
  // Fixed at the first render, so a reset of the first form while this page is open doesn't
  // redirect staff.
  const [openedWithItem] = useState(menu !== undefined);
  if (!openedWithItem) return <Redirect to="promotionList" />;
  // With another type, or none, the page stays empty.
  return (
    <CustomSafeAreaView style={styles.page}>
      <KeyboardForm contentContainerStyle={styles.form}>
        {menu && type === PromotionCreateType.SMP && <EnablePromotionManageForm menu={menu} />}
        {type === PromotionCreateType.ComboPromotion && <EnableComboPromotionManageForm navigation={navigation} />}
      </KeyboardForm>
    </CustomSafeAreaView>
  );
}

/** Creates the discount entered in the `SelfMenuPromotionForm1` below. Only deep links open this page. */
const SelfMenuPromotionForm2: Screen = ({navigation}) => (
  <PermissionGuard scope="PROMOTION_EDIT" refusal={<Redirect to="noPermissionScreen" />}>
    <Form navigation={navigation} />
  </PermissionGuard>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.List, padding: Space.S16},
});

export default SelfMenuPromotionForm2;
