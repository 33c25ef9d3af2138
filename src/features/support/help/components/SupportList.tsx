import {StyleSheet, View} from 'react-native';

import {LinkRow} from '@/ui/LinkRow';
import {Space} from '@/ui/tokens';

type SupportRow = {
  /** Its name in tests. */
  name: string;
  text: string;
  onPress: () => void;
  hidden?: boolean;
};

/** Rows that lead on. */
export const SupportList = ({rows}: {rows: SupportRow[]}) => (
  <View style={styles.rows}>
    {rows.map(
      ({name, text, onPress, hidden}) =>
        !hidden && <LinkRow key={name} onPress={onPress} testID={`support_${name}`} text={text} />,
    )}
  </View>
);

const styles = StyleSheet.create({rows: {paddingHorizontal: Space.S16}});
