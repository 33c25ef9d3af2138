/*
 * Gives toasts a common frame: a card, a row for its buttons and a text button. A toast nests
 * these parts and passes in the position, texts and handlers; nothing here keeps state.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';

import {AppText, type AppTextProps} from '@/ui/AppText';
import type {CustomToast} from '@/ui/customToast';
import {preventTapThrough} from '@/ui/guardUncovered';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Space} from '@/ui/tokens';

type Position = CustomToast['position'];

/**
 * `style` is applied last, so a toast can override the base look and also the `top` offset.
 */
type Props = {position: Position; style?: ViewStyle; testID?: string; children: ReactNode};

/** The background of a custom toast. */
export const Card = ({position, style, testID, children}: Props) => (
  <View style={[styles.card, position === 'top' && {top: Space.S16}, style]} testID={testID}>
    {children}
  </View>
);

/** The row of buttons below a card's text. */
export const Actions = ({children}: {children: ReactNode}) => <View style={styles.actions}>{children}</View>;

/**
 * `testID` marks the touchable; the other text props go on to `AppText`.
 */
type ActionProps = Pick<AppTextProps, 'color' | 'fontWeight' | 'testID'> & {
  /**
   * Null, undefined and an empty string all leave out the whole button, its icon included.
   */
  label?: string | null;
  icon?: ReactNode;
  onPress: () => void;
};

/** A text button. Draws nothing without a `label`, since some cards have only one button. */
export const Action = ({label, icon, onPress, testID, ...text}: ActionProps) =>
  label ? (
    <TouchableOpacity hitSlop={12} onPress={preventTapThrough(onPress)} style={styles.action} testID={testID}>
      {icon}
      <AppText {...text}>{label}</AppText>
    </TouchableOpacity>
  ) : null;

/**
 * Buttons sit at the right and wrap to another line when their labels are too wide for one.
 */
const styles = StyleSheet.create({
  card: {
    width: '90%',
    padding: Space.S12,
    borderWidth: 0.5,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
    backgroundColor: Gray.white,
    boxShadow: '0 4px 16px #0000001F',
  },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: Space.S12,
    marginTop: Space.S12,
  },
  action: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});
