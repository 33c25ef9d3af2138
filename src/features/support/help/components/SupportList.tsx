/*
 * Renders rows of links with the same layout for the support screens. `name` is also the React
 * key, so it must be unique within a list.
 */
import {StyleSheet, View} from 'react-native';

import {LinkRow} from '@/ui/LinkRow';
import {Space} from '@/ui/tokens';

type SupportRow = {
  /** Part of the row's test id. */
  name: string;
  text: string;
  onPress: () => void;
  /**
   * A hidden row isn't rendered at all.
   */
  hidden?: boolean;
};

export const SupportList = ({rows}: {rows: SupportRow[]}) => (
  <View style={styles.rows}>
    {rows.map(
      ({name, text, onPress, hidden}) =>
        !hidden && <LinkRow key={name} onPress={onPress} testID={`support_${name}`} text={text} />,
    )}
  </View>
);

const styles = StyleSheet.create({rows: {paddingHorizontal: Space.S16}});
