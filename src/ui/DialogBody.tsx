import type {ReactNode} from 'react';
import {ScrollView, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type Props = {
  /** True if a part of the content scrolls itself, such as a list above buttons. */
  scrollsInside?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The content of a dialog or sheet. Scrolls if it is higher than the screen, such as with large text. */
export const DialogBody = ({scrollsInside, style, contentStyle, children}: Props) =>
  scrollsInside ? (
    <View style={[styles.body, style, contentStyle]}>{children}</View>
  ) : (
    <ScrollView
      bounces={false}
      contentContainerStyle={contentStyle}
      keyboardShouldPersistTaps="handled"
      style={[styles.body, style]}
    >
      {children}
    </ScrollView>
  );

const styles = StyleSheet.create({body: {flexGrow: 0, flexShrink: 1}});
