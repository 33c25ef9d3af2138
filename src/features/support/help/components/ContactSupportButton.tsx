/*
 * Shows the button that opens the sheet with the help topics. The button owns the open state, and
 * the sheet asks through `onDismiss` to be closed, also after a topic was chosen.
 */
import {useState} from 'react';
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

import {trackSupportCenterPress} from '../supportCenterTracker';
import {SelectHelpTopicBottomSheet} from './SelectHelpTopicBottomSheet';

export function ContactSupportButton() {
  const [isChoosing, setIsChoosing] = useState(false);
  // The sheet stays mounted while it is hidden, and tracks its impression when `visible` becomes
  // true.
  return (
    <>
      <AppButton
        mode="flat"
        onPress={() => {
          setIsChoosing(true);
          trackSupportCenterPress('contactSupport');
        }}
        size="medium"
        startIcon={<Icon color={Gray[700]} height={24} name="Headphones" width={24} />}
        style={styles.button}
        testID="supportCenter_contact"
        text={t('call_support')}
      />
      <SelectHelpTopicBottomSheet onDismiss={() => setIsChoosing(false)} visible={isChoosing} />
    </>
  );
}

const styles = StyleSheet.create({button: {margin: Space.S16}});
