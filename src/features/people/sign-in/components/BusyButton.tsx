import {ActivityIndicator, StyleSheet} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {Gray, Space} from '@/ui/tokens';

type Props = {isBusy: boolean; onPress: () => void; testID: string; text: string};

/** Shows a spinner instead of its text while `isBusy`. */
export const BusyButton = ({isBusy, text, ...button}: Props) => (
  <AppButton
    {...button}
    accessibilityLabel={text}
    startIcon={isBusy && <ActivityIndicator color={Gray.white} style={styles.spinner} />}
    text={isBusy ? '' : text}
  />
);

// Removes the gap that the button leaves between icon and text.
const styles = StyleSheet.create({spinner: {marginRight: -Space.S8}});
