import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {NoEmployees} from './pictures';

type Props = {text: string; button: string; onPress: () => void; testID: string; mayAdd: boolean};

/** Stands in the place of a staff list without entries, with the way to the first one. */
export const EmptyList = ({text, button, onPress, testID, mayAdd}: Props) => (
  <View style={styles.page}>
    <NoEmployees width={210} height={140} />
    <AppText color={Gray[550]} fontSize="S16" textAlign="center">
      {text}
    </AppText>
    {mayAdd && <AppButton onPress={onPress} style={styles.button} testID={testID} text={button} />}
  </View>
);

const styles = StyleSheet.create({
  page: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S16, padding: Space.S24},
  button: {alignSelf: 'stretch'},
});
