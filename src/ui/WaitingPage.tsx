import {ActivityIndicator, Animated, StyleSheet, View} from 'react-native';
import {TryAgain} from './TryAgain';
import {Gray, Orange, Space} from './tokens';
import {useLateAppearance} from './useLateAppearance';

/** A spinner in place of content that loads. Appears only after a moment. */
export const Waiting = () => (
  <Animated.View style={[styles.box, {opacity: useLateAppearance()}]}>
    <ActivityIndicator color={Orange[600]} size="large" />
  </Animated.View>
);

type Props = {hasFailed?: boolean; retry?: () => void};

/** In place of a page that loads: a spinner, or a retry button after a failure. */
export const WaitingPage = ({hasFailed, retry}: Props) => (
  <View style={styles.page}>{hasFailed && retry ? <TryAgain onPress={retry} /> : <Waiting />}</View>
);

const styles = StyleSheet.create({
  box: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: Space.S24},
  page: {flex: 1, justifyContent: 'center', backgroundColor: Gray.white},
});
