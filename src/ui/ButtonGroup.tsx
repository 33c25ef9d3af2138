import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton, type AppButtonProps} from './AppButton';
import {Space} from './tokens';
import {useButtonRow} from './useButtonRow';

type Props = {
  /** "Cancel" when left out. */
  textLeft?: string;
  /** "Save" when left out. */
  textRight?: string;
  onPressLeft?: () => void;
  onPressRight?: () => void;
  disabledLeft?: boolean;
  disabledRight?: boolean;
  look?: AppButtonProps['look'];
  /** For both buttons. */
  style?: StyleProp<ViewStyle>;
  styleLeft?: StyleProp<ViewStyle>;
  styleRight?: StyleProp<ViewStyle>;
  testIDLeft?: string;
  testIDRight?: string;
};

/** A flat and a primary button, side by side, or stacked if the text is very large. */
export function ButtonGroup({
  textLeft = t('common.cancel'),
  textRight = t('common.save'),
  onPressLeft,
  onPressRight,
  disabledLeft,
  disabledRight,
  look,
  style,
  styleLeft,
  styleRight,
  testIDLeft,
  testIDRight,
}: Props) {
  const {row, button} = useButtonRow();
  return (
    <View style={[row, styles.row]}>
      <AppButton
        look={look}
        mode="flat"
        text={textLeft}
        onPress={onPressLeft}
        disabled={disabledLeft}
        style={[styles.button, button, style, styleLeft]}
        testID={testIDLeft}
      />
      <AppButton
        look={look}
        text={textRight}
        onPress={onPressRight}
        disabled={disabledRight}
        style={[styles.button, button, style, styleRight]}
        testID={testIDRight}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {marginBottom: Space.S8},
  // Leaves room for long labels on narrow screens.
  button: {paddingHorizontal: Space.S4},
});
