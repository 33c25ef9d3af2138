import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {Radius, Red, Space} from './tokens';

/** A dot in the upper right corner of its parent: there is something new to see. */
export const RedDot = ({style}: {style?: StyleProp<ViewStyle>}) => <View style={[styles.dot, style]} />;

const styles = StyleSheet.create({
  dot: {
    position: 'absolute',
    top: Space.S8,
    right: Space.S16,
    width: Space.S8,
    height: Space.S8,
    borderRadius: Radius.R4,
    backgroundColor: Red[600],
  },
});
