import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {Orange} from './tokens';

/**
 * The foot of a list that comes page by page. It keeps its room while nothing loads: at its end a list asks for more
 * whenever its height changes, and so would ask for ever for a page that fails.
 */
export const LoadingMore = ({isFetching}: {isFetching: boolean}) => (
  <View style={styles.room}>{isFetching && <ActivityIndicator color={Orange[600]} />}</View>
);

const styles = StyleSheet.create({room: {justifyContent: 'center', height: 52}});
