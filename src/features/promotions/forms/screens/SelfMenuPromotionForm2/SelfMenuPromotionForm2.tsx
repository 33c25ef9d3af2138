import {useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen, ScreenProps} from '@/base/screen';
import {PromotionCreateType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {PermissionRoute} from '@/ui/PermissionRoute';
import {Column, Gray, Space} from '@/ui/tokens';

import {GiveWay} from '../../components/GiveWay';
import {EnableComboPromotionManageForm} from './EnableComboPromotionManageForm';
import {EnablePromotionManageForm} from './EnablePromotionManageForm';

function Form({navigation}: Pick<ScreenProps, 'navigation'>) {
  const menu = useAppSelector(({ui}) => ui.smpPromotionFormPage.menu);
  const type = useAppSelector(({ui}) => ui.createPromotionPage.type);
  const [openedWithItem] = useState(menu !== undefined);
  if (!openedWithItem) return <GiveWay to="promotionList" />;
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
  <PermissionRoute scope="PROMOTION_EDIT" refusal={<GiveWay to="noPermissionScreen" />}>
    <Form navigation={navigation} />
  </PermissionRoute>
);

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.List, padding: Space.S16},
});

export default SelfMenuPromotionForm2;
