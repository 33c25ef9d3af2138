/*
 * Wraps a web page in the safe area and lays a layer with a spinner over it while `isLoading` is
 * true. The children stay mounted under that layer, so showing or hiding it doesn't restart the
 * page.
 */
import type {ReactNode} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Gray, Orange} from '@/ui/tokens';

/** Covers a web page with a spinner while it loads. */
export const PageFrame = ({isLoading, children}: {isLoading: boolean; children: ReactNode}) => (
  <CustomSafeAreaView isWebview>
    <View style={styles.page}>
      {children}
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, styles.cover]} testID="page_cover">
          <ActivityIndicator color={Orange[600]} size="large" />
        </View>
      )}
    </View>
  </CustomSafeAreaView>
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: Gray.white},
  cover: {alignItems: 'center', justifyContent: 'center', backgroundColor: Gray.white},
});
