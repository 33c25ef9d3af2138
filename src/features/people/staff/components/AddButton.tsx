import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Orange, Space} from '@/ui/tokens';

type Props = {text: string; onPress: () => void; testID: string};

/** Under a list: the way to a further entry. */
export const AddButton = ({text, onPress, testID}: Props) => (
  <View style={styles.bar}>
    <AppButton
      mode="secondary"
      onPress={onPress}
      startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
      testID={testID}
      text={text}
    />
  </View>
);

const styles = StyleSheet.create({bar: {padding: Space.S16}});
