import {ActivityIndicator, Animated, StyleSheet, View} from 'react-native';

import {useLateAppearance} from './animation';
import {TryAgain} from './TryAgain';
import {Gray, Orange, Space} from './tokens';

/** The one sign that something loads: it turns in the place of what comes, in the middle of the room there. */
export const Waiting = () => (
  <Animated.View style={[styles.room, {opacity: useLateAppearance()}]}>
    <ActivityIndicator color={Orange[600]} size="large" />
  </Animated.View>
);

type Props = {hasFailed?: boolean; retry?: () => void};

/** Stands where a page isn't there yet, and offers to try again when it didn't come. */
export const WaitingPage = ({hasFailed, retry}: Props) => (
  <View style={styles.page}>{hasFailed && retry ? <TryAgain onPress={retry} /> : <Waiting />}</View>
);

const styles = StyleSheet.create({
  room: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: Space.S24},
  page: {flex: 1, justifyContent: 'center', backgroundColor: Gray.white},
});
