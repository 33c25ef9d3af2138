import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

import {Space} from '../tokens';
import {Button, type ButtonProps} from './Button';

type Props = {buttonLeft: ButtonProps; buttonRight: ButtonProps; style?: StyleProp<ViewStyle>};

/** Two buttons that share a row; the left one is flat unless it says otherwise. */
export const ButtonGroup = ({buttonLeft, buttonRight, style}: Props) => (
  <View style={styles.row}>
    <Button mode="flat" {...buttonLeft} style={[styles.button, style, buttonLeft.style]} />
    <Button {...buttonRight} style={[styles.button, style, buttonRight.style]} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
  button: {flex: 1, marginBottom: Space.S8},
});
