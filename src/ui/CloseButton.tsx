import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';

import {t} from '@/i18n/i18n';

import {Icon} from './Icon';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Space} from './tokens';

type Props = {onPress: () => void; size?: number; style?: StyleProp<ViewStyle>; testID?: string};

/** A cross that closes a page without a header. Put it at the top of the page. */
export const CloseButton = ({onPress, size = 24, style, testID}: Props) => (
  <TouchableOpacity
    accessibilityLabel={t('common.close')}
    onPress={onPress}
    style={[styles.button, style]}
    testID={testID}
  >
    <Icon name="CloseRegular" width={size} height={size} color={Gray[700]} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({button: {alignSelf: 'flex-start', padding: Space.S16}});
