/*
 * Draws one check in three states: running, passed or failed. An absent result shows a spinner and
 * the title alone; a known one adds an icon and the description. The link follows the description
 * only after a failure, when there is something to fix.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Green, Orange, Red, Space} from '@/ui/tokens';

type Props = {
  /** True if the check has passed. Absent while it runs. */
  result?: boolean;
  title: string;
  /**
   * The caller chooses the text for success or failure. It is hidden while the check runs, so it
   * may be wrong until then.
   */
  description: string;
  /** Opens the place where the user can fix the problem. */
  link?: () => void;
  /**
   * Needed whenever `link` is given, since the text is built with a template that would print a
   * missing value as a word.
   */
  linkText?: string;
};

function Result({result}: Pick<Props, 'result'>) {
  // Compares with undefined because false is a real result: the check has failed.
  if (result === undefined) return <ActivityIndicator color={Orange[600]} size="small" />;
  return result ? (
    <Icon color={Green[600]} height={20} name="CheckCircle" width={20} />
  ) : (
    <Icon color={Red[600]} height={20} name="WarningCircleFilled" width={20} />
  );
}

/** The row of one check. */
export const Item = ({result, title, description, link, linkText}: Props) => (
  <View style={styles.row}>
    <View style={styles.icon}>
      <Result result={result} />
    </View>
    <View style={styles.texts}>
      <AppText fontWeight="Bold" fontSize="S16">
        {title}
      </AppText>
      {result !== undefined && (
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

/**
 * The icon box has a fixed size, so the texts don't shift when the spinner gives way to the 20
 * wide icon.
 */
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
