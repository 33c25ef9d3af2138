import type {ReactElement, ReactNode, Ref} from 'react';
import {type RefreshControlProps, StyleSheet, View} from 'react-native';

import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FormButtons} from '@/ui/FormErrors';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';

type Props = {
  /** Scrolls, in a column of limited width, so that it stays readable on tablets. */
  children: ReactNode;
  /** The greatest width of the column. */
  width?: number;
  /** Scrolls above the column, as wide as the screen. */
  banner?: ReactNode;
  /** Stays at the top while the page scrolls. */
  top?: ReactNode;
  /** Scrolls under the column, at the lower edge of a short page. */
  bottom?: ReactNode;
  /** Buttons that stay at the bottom while the page scrolls. */
  footer?: ReactNode;
  hasHeader?: boolean;
  refreshControl?: ReactElement<RefreshControlProps>;
  scrollRef?: Ref<ScrollView>;
  testID?: string;
};

/** The layout of the account's forms and of the consent screens. */
export function FormPage({
  children,
  width = 600,
  banner,
  top,
  bottom,
  footer,
  hasHeader = true,
  refreshControl,
  scrollRef,
  testID,
}: Props) {
  return (
    <CustomSafeAreaView hasHeader={hasHeader} style={styles.page} testID={testID}>
      {top}
      <ScrollView
        ref={scrollRef}
        contentContainerStyle={styles.scrolled}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        refreshControl={refreshControl}
      >
        {banner}
        <View style={[styles.column, styles.content, {maxWidth: width}]}>{children}</View>
        {bottom}
      </ScrollView>
      {footer && (
        <View style={styles.footer}>
          <View style={[styles.column, {maxWidth: width}]}>
            <FormButtons>{footer}</FormButtons>
          </View>
        </View>
      )}
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  column: {alignSelf: 'center', width: '100%', paddingHorizontal: Space.S16},
  scrolled: {flexGrow: 1},
  content: {flexGrow: 1, paddingVertical: Space.S24},
  footer: {paddingVertical: Space.S12, borderTopWidth: StyleSheet.hairlineWidth, borderColor: Gray[100]},
});
