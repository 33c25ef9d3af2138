import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Orange, Red, Space} from '@/ui/tokens';

type Props = {
  loading: boolean;
  /** True if the check has passed. Absent at first. */
  result?: boolean;
  title: string;
  description: string;
  /** Opens the place where the user can fix the problem. */
  link?: () => void;
  linkText?: string;
};

function Result({loading, result}: Pick<Props, 'loading' | 'result'>) {
  if (loading) return <ActivityIndicator color={Orange[600]} size="small" />;
  if (result === undefined) return null;
  return result ? (
    <Icon color={Green[600]} height={20} name="CheckCircle" width={20} />
  ) : (
    <Icon color={Red[600]} height={20} name="WarningCircleFilled" width={20} />
  );
}

/** The row of one check. */
export const Item = ({loading, result, title, description, link, linkText}: Props) => (
  <View style={styles.row}>
    <View style={styles.icon}>
      <Result loading={loading} result={result} />
    </View>
    <View style={styles.texts}>
      <AppText fontWeight="Bold" fontSize="S16">
        {title}
      </AppText>
      {!loading && result !== undefined && (
        <AppText color={Gray[550]}>
          {description}
          {link && !result ? (
            <AppText color={Orange[700]} onPress={link} role="link">
              {` ${linkText}`}
            </AppText>
          ) : null}
        </AppText>
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Space.S12,
    minHeight: 72,
    padding: Space.S16,
    borderBottomWidth: 1,
    borderBottomColor: Gray[50],
  },
  icon: {width: 24, height: 26, alignItems: 'center', justifyContent: 'center'},
  texts: {flex: 1},
});
