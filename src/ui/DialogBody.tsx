import type {ReactNode} from 'react';
import {ScrollView, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type Props = {
  /** Something inside scrolls by itself, and leaves its buttons in sight. */
  scrollsInside?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Places what is inside. */
  contentStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** What a dialog or a sheet holds. It scrolls where it is higher than the screen, as with large text. */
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
