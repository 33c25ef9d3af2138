/*
 * Lays out one tab: the icon with an optional mark, a label of one line below it, and an optional
 * warning sign. It keeps no state, so the caller decides on the color, the active flag and what a
 * press does.
 */
import type {ReactNode} from 'react';
import {type LayoutChangeEvent, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

import {TabIcon} from './TabIcon';
import {WarningMark} from './WarningMark';

type Props = {
  name: string;
  label: string;
  color: string;
  isActive: boolean;
  onPress: () => void;
  /**
   * Reports the layout of the whole tab, not just of the icon.
   */
  onLayout?: (event: LayoutChangeEvent) => void;
  /** Shows a warning sign: something behind the tab needs the user. */
  hasWarning?: boolean;
  /**
   * Rendered inside the icon's box and after the icon, so it can be placed relative to the icon.
   */
  iconMark?: ReactNode;
};

/**
 * The color reaches only the label. TabIcon picks its own from isActive, so the caller has to keep
 * the two in step.
 */
export const TabItem = ({name, label, color, isActive, onPress, onLayout, hasWarning, iconMark}: Props) => (
  <TouchableOpacity
    role="tab"
    aria-selected={isActive}
    onPress={onPress}
    onLayout={onLayout}
    style={styles.item}
    testID={`${name}_tab`}
  >
    <View style={styles.icon}>
      <TabIcon name={name} isActive={isActive} />
      {iconMark}
    </View>
    <AppText fontSize="S10" fontWeight="Medium" color={color} numberOfLines={1} maxFontSizeMultiplier={1.3}>
      {label}
    </AppText>
    {hasWarning && <WarningMark />}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  item: {flex: 1, alignItems: 'center'},
  icon: {paddingTop: Space.S8, paddingHorizontal: Space.S8},
});
