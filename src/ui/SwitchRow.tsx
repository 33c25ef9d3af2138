/*
 * Puts a title and an optional description beside a switch whose state stays with the caller.
 */
import {StyleSheet, type SwitchProps, View} from 'react-native';

import {AppText} from './AppText';
import {CustomSwitch} from './CustomSwitch';
import {Gray, Space} from './tokens';

/**
 * The four picked props aren't read here: they pass through `input` to the switch.
 */
type Props = Pick<SwitchProps, 'disabled' | 'onValueChange' | 'testID' | 'value'> & {
  /**
   * Also the accessibility label of the switch, which has no text of its own.
   */
  title: string;
  description?: string;
  /** Makes the title a heading. */
  isHeading?: boolean;
};

/** A title with a switch at its end. */
export const SwitchRow = ({title, description, isHeading, ...input}: Props) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <AppText fontSize="S16" fontWeight={isHeading ? 'Bold' : 'Regular'} role={isHeading ? 'heading' : undefined}>
        {title}
      </AppText>
      {description && <AppText color={Gray[550]}>{description}</AppText>}
    </View>
    <CustomSwitch accessibilityLabel={title} {...input} />
  </View>
);

/**
 * `texts` takes the free width, which keeps the switch at the end of the row.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16, minHeight: 44},
  texts: {flex: 1},
});
