import {StyleSheet} from 'react-native';

import {AppButton, type AppButtonProps} from './AppButton';
import {Icon} from './Icon';
import type {IconName} from './icons/drawings';
import {Orange} from './tokens';

type Props = Pick<AppButtonProps, 'onPress' | 'style' | 'testID'> & {
  text: string;
  startIcon?: IconName;
  endIcon?: IconName;
};

const drawIcon = (name?: IconName) => name && <Icon name={name} width={16} height={16} color={Orange[600]} />;

/** A small text button for the content beside it, such as "Add" in a heading or "See more" under a list. */
export const LinkButton = ({startIcon, endIcon, style, ...button}: Props) => (
  <AppButton
    {...button}
    mode="text"
    size="small"
    endIcon={drawIcon(endIcon)}
    startIcon={drawIcon(startIcon)}
    style={[styles.button, style]}
    textStyle={styles.text}
  />
);

const styles = StyleSheet.create({
  // Lines the text up with the content above and below.
  button: {paddingHorizontal: 0},
  text: {color: Orange[600]},
});
