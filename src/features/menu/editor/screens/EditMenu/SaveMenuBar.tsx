/*
 * Shows two buttons of equal width: cancel goes back without calling onSave, and the other one
 * calls it.
 */
import {StyleSheet, View} from 'react-native';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Space} from '@/ui/tokens';

export const SaveMenuBar = ({onSave}: {onSave: () => unknown}) => (
  <View style={styles.bar}>
    <AppButton
      mode="secondary"
      onPress={goBack}
      style={styles.button}
      text={t('common.cancel')}
      testID="editMenu_cancel"
    />
    <AppButton onPress={onSave} style={styles.button} testID="editMenu_save" />
  </View>
);

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', gap: Space.S16},
  button: {flex: 1},
});
