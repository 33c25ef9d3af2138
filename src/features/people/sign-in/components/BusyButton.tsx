import {ActivityIndicator, StyleSheet} from 'react-native';

import {AppButton} from '@/ui/AppButton';
import {Gray, Space} from '@/ui/tokens';

type Props = {isBusy: boolean; onPress: () => void; testID: string; text: string};

/** Turns in place of its text while what it has started is under way. */
export const BusyButton = ({isBusy, text, ...button}: Props) => (
  <AppButton
    {...button}
    accessibilityLabel={text}
    startIcon={isBusy && <ActivityIndicator color={Gray.white} style={styles.spinner} />}
    text={isBusy ? '' : text}
  />
);

// Stands where the button keeps the room between icon and text.
const styles = StyleSheet.create({spinner: {marginRight: -Space.S8}});
