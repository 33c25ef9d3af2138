import {StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

type SupportRow = {
  /** Its name in tests. */
  name: string;
  text: string;
  onPress: () => void;
  hidden?: boolean;
};

/** Rows that lead on. */
export const SupportList = ({rows}: {rows: SupportRow[]}) => (
  <View>
    {rows.map(
      ({name, text, onPress, hidden}) =>
        !hidden && (
          <TouchableOpacity key={name} onPress={onPress} style={styles.row} testID={`support_${name}`}>
            <AppText fontSize="S16" style={styles.text}>
              {text}
            </AppText>
            <RightArrow />
          </TouchableOpacity>
        ),
    )}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 52,
    padding: Space.S12,
    paddingHorizontal: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  text: {flex: 1},
});
