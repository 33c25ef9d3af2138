import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {TryAgain} from './TryAgain';
import {Gray, Orange} from './tokens';

type Props = {hasFailed?: boolean; retry?: () => void};

/** Stands where a page isn't there yet, and offers to try again when it didn't come. */
export const WaitingPage = ({hasFailed, retry}: Props) => (
  <View style={styles.page}>
    {hasFailed && retry ? <TryAgain onPress={retry} /> : <ActivityIndicator color={Orange[600]} size="large" />}
  </View>
);

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Gray.white},
});
