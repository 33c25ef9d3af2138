import {StyleSheet} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {EmptyList} from '@/ui/EmptyList';

import {NoEmployees} from './pictures';

type Props = {text: string; button: string; onPress: () => void; testID: string; mayAdd: boolean};

/** A staff list without entries, with the way to the first one. */
export const EmptyStaffList = ({text, button, onPress, testID, mayAdd}: Props) => (
  <EmptyList picture={<NoEmployees width={210} height={140} />} text={text}>
    {mayAdd && <AppButton onPress={onPress} style={styles.button} testID={testID} text={button} />}
  </EmptyList>
);

const styles = StyleSheet.create({button: {alignSelf: 'stretch'}});
