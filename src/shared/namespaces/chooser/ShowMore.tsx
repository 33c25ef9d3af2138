/*
 * Draws a text link with a down arrow that passes a press on to `onPress`. It loads nothing and
 * keeps no state, so the caller sets `disabled`.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

type Props = {disabled?: boolean; onPress: () => void; testID?: string};

/** Gets the next shops of a group. */
export const ShowMore = ({disabled, onPress, testID}: Props) => (
  <TouchableOpacity disabled={disabled} hitSlop={Space.S8} onPress={onPress} style={styles.link} testID={testID}>
    <AppText color={Orange[600]} fontWeight="Medium">
      {t('employee.showMore')}
    </AppText>
    <Icon name="DownArrow" width={12} height={12} color={Orange[600]} />
  </TouchableOpacity>
);

/**
 * `flex-start` keeps the link as wide as its content instead of stretching it across a column.
 */
const styles = StyleSheet.create({
  link: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: Space.S4, paddingVertical: Space.S8},
});
