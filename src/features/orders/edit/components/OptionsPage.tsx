import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {FootBar} from '@/ui/ButtonBar';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

/** A page for the options of a dish, with buttons to cancel and to save. */
export const OptionsPage = ({children, onSave}: {children: ReactNode; onSave: () => void}) => (
  <CustomSafeAreaView style={styles.page} testID="editOrderOption_page">
    <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
    <FootBar>
      <ButtonGroup
        textLeft={t('order.edit_cancel')}
        onPressLeft={goBack}
        onPressRight={onSave}
        testIDLeft="editOrderOption_cancel"
        testIDRight="editOrderOption_save"
      />
    </FootBar>
  </CustomSafeAreaView>
);

/** Returns true if every group has enough choices. Otherwise shows an alert for each group that needs more. */
export const checkMinimums =
  (groups: {title: string; min: number; count: number}[]): AppThunk<boolean> =>
  dispatch => {
    const incomplete = groups.filter(({min, count}) => count < min);
    for (const {title, min} of incomplete) {
      const message = t('menu_option.error_choice_min', {option: title, number: min});
      dispatch(actionsAlert.setCustomAlert(t('menu_option.error_choice_title'), message));
    }
    return incomplete.length === 0;
  };

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {...Column.Form, gap: Space.S24, padding: Space.S16},
});
