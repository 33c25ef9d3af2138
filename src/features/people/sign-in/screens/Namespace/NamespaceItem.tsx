import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FontSize, Orange, Space} from '@/ui/tokens';

/** `isFetching`: the user is leaving the group of shops, or is asked about it. */
type ButtonProps = {isFetching: boolean; onPress: () => void};

export const LeaveButton = ({isFetching, onPress}: ButtonProps) =>
  isFetching ? (
    <ActivityIndicator color={Orange[600]} size="small" />
  ) : (
    <AppButton
      mode="flat"
      onPress={onPress}
      size="small"
      testID="namespace_leave"
      text={t('namespace.leaveStore')}
      textStyle={FontSize.S14}
    />
  );

type Props = ButtonProps & {
  item: {name?: string | null; branch?: string | null};
  /** The shop's position in its group. The first shop has the button to leave the group. */
  index: number;
};

export const NamespaceItem = ({item: {name, branch}, index, isFetching, onPress}: Props) => (
  <View style={styles.row}>
    <AppText fontSize="S16" style={styles.name}>
      {branch ? `${name} (${branch})` : name}
    </AppText>
    {index === 0 && <LeaveButton isFetching={isFetching} onPress={onPress} />}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, minHeight: 40},
  name: {flex: 1},
});
