/*
 * Draws a bin and a label as one button. It keeps no state: the caller's `onPress` has to do the
 * removal.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/** A button that removes the field next to it. */
export const RemoveRow = ({onPress, testID}: {onPress: () => void; testID: string}) => (
  <TouchableOpacity onPress={onPress} style={styles.button} testID={testID}>
    <Icon name="Bin" width={20} height={20} color={Gray[550]} />
    <AppText color={Gray[550]}>{t('onboarding.autocall.remove')}</AppText>
  </TouchableOpacity>
);

/**
 * The row is 44 high although the icon is only 20, which leaves more room for a finger.
 */
const styles = StyleSheet.create({
  button: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, height: 44, paddingHorizontal: Space.S4},
});
