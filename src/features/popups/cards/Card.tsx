import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewStyle} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {AppText, type AppTextProps} from '@/ui/AppText';
import type {CustomToast} from '@/ui/customToast';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {useBottomTabVisible} from '@/ui/tabRoutes';
import {Gray, Radius, Space} from '@/ui/tokens';

type Position = CustomToast['position'];

/** Lifts a card over the tab bar. */
const DEFAULT_BOTTOM_OFFSET = 40;

export function useToastOffset(position: Position): number {
  const {bottom} = useSafeAreaInsets();
  const hasTabBar = useBottomTabVisible();
  if (position === 'top') return Space.S16;
  return hasTabBar ? DEFAULT_BOTTOM_OFFSET + bottom + Space.S16 : 0;
}

type Props = {position: Position; style?: ViewStyle; testID?: string; children: ReactNode};

/** The ground of a custom toast. */
export function Card({position, style, testID, children}: Props) {
  const offset = useToastOffset(position);
  return (
    <View style={[styles.card, position === 'top' ? {top: offset} : {bottom: offset}, style]} testID={testID}>
      {children}
    </View>
  );
}

/** The row of things to do under a card's text. */
export const Actions = ({children}: {children: ReactNode}) => <View style={styles.actions}>{children}</View>;

type ActionProps = Pick<AppTextProps, 'color' | 'fontWeight' | 'testID'> & {
  label?: string | null;
  icon?: ReactNode;
  onPress: () => void;
};

/** Nothing without a label: a hint may have only one thing to do. */
export const Action = ({label, icon, onPress, testID, ...text}: ActionProps) =>
  label ? (
    <TouchableOpacity hitSlop={12} onPress={onPress} style={styles.action} testID={testID}>
      {icon}
      <AppText {...text}>{label}</AppText>
    </TouchableOpacity>
  ) : null;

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
