import {StyleSheet, View} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Frame, Green, Space} from '@/ui/tokens';

type Props = {title: string; success: boolean; onPress: () => void; buttonText: string; testID: string};

/** A condition with a check mark, or with a button that opens the page where staff can meet it. */
export const CheckSection = ({title, success, onPress, buttonText, testID}: Props) => (
  <View style={styles.section}>
    <AppText fontSize="S16" style={styles.title}>
      {title}
    </AppText>
    {success ? (
      <Icon name="CheckCircle" color={Green[600]} testID={`${testID}_done`} />
    ) : (
      <AppButton onPress={onPress} size="small" testID={testID} text={buttonText} />
    )}
  </View>
);

const styles = StyleSheet.create({
  section: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 60, padding: Space.S12},
  title: {flex: 1},
});
