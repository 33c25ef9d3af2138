/*
 * Lays out the top row of a sheet: an optional back arrow, the title and a close button. Their
 * test ids share the prefix `testID`: "menu" gives "menu_back", "menu_title" and "menu_close".
 */
import {StyleSheet, View} from 'react-native';

import {AppText} from './AppText';
import {BackArrow} from './BackArrow';
import {CloseButton} from './CloseButton';
import {Space} from './tokens';

/**
 * Without `onBack` there is no arrow, and the title starts the row.
 */
type Props = {text: string; onBack?: () => void; onClose: () => void; testID: string};

export const SheetTitle = ({text, onBack, onClose, testID}: Props) => (
  <View style={styles.row}>
    {onBack && <BackArrow onPress={onBack} testID={`${testID}_back`} />}
    <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.text} testID={`${testID}_title`}>
      {text}
    </AppText>
    <CloseButton onPress={onClose} style={styles.close} testID={`${testID}_close`} />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', paddingTop: Space.S4},
  text: {flex: 1},
  // The button has a padding of its own.
  close: {alignSelf: 'center', marginRight: -Space.S16},
});
