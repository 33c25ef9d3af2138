import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {Icon} from './Icon';
import {TouchableOpacity} from './TouchableOpacity';
import {Space} from './tokens';

type Props = {
  isOpen: boolean;
  onPress: () => void;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The header of a group in a list, or of a section in a form. A press expands or collapses it. */
export const FoldHeader = ({isOpen, onPress, children, style, testID}: Props) => (
  <TouchableOpacity aria-expanded={isOpen} onPress={onPress} style={[styles.line, style]} testID={testID}>
    {children}
    <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={20} height={20} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Space.S8,
    minHeight: 52,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
  },
});
