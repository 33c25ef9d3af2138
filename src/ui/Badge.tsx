import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';

import {AppText, type AppTextProps} from './AppText';
import {TouchableOpacity} from './TouchableOpacity';
import {Gray, Radius, Space} from './tokens';

type Props = {
  text?: string;
  startIcon?: ReactNode;
  endIcon?: ReactNode;
  size?: 'small' | 'normal';
  textColor?: TextStyle['color'];
  backgroundColor?: ViewStyle['backgroundColor'];
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textProps?: AppTextProps;
  testID?: string;
  testTextID?: string;
};

/** The older pill, as wide as its parent lets it. It gives way to the kit's where `useBadgeMerchantUiEnabled` says so. */
export function Badge({
  text,
  startIcon,
  endIcon,
  size = 'normal',
  textColor = Gray[700],
  backgroundColor = Gray[50],
  onPress,
  style,
  textProps,
  testID,
  testTextID,
}: Props) {
  return (
    <View>
      <TouchableOpacity
        disabled={!onPress}
        onPress={onPress}
        testID={testID}
        style={[styles.pill, sizes[size], style, {backgroundColor}]}
      >
        {startIcon}
        <AppText
          fontWeight="Medium"
          fontSize={size === 'small' ? 'S10' : 'S12'}
          color={textColor}
          style={styles.label}
          testID={testTextID}
          {...textProps}
        >
          {text}
        </AppText>
        {endIcon}
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'},
  label: {lineHeight: 18, paddingHorizontal: Space.S4},
});

const sizes = StyleSheet.create({
  small: {minHeight: 16, marginRight: Space.S4, borderRadius: Radius.R6},
  normal: {minHeight: 24, paddingHorizontal: Space.S2, marginRight: Space.S8, borderRadius: Radius.R8},
});
