/*
 * Shows a dialog with a picture of a shop, a message and two buttons. It keeps no state: the
 * parent decides by `open` whether it is visible, and both buttons merely call back.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';
import {Scene, Sign, signs} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {Orange, Space} from '@/ui/tokens';

/**
 * Neither button hides the dialog by itself. The parent has to set `open` to false in both
 * callbacks, `onUpdateDeliveryHours` included, or the dialog stays in front of whatever that
 * callback opens.
 */
type Props = {open: boolean; onClose: () => void; onUpdateDeliveryHours: () => void};

/** Asks for the opening hours, since customers can't find a shop without them. */
export const CompleteDeliveryTimeModal = ({open, onClose, onUpdateDeliveryHours}: Props) => (
  <AppModal isVisible={open}>
    <View style={styles.content}>
      <Scene ground={Orange[10]} width={192} height={128}>
        <Shop x={72} y={61} />
        <Sign x={146} y={38} scale={1.5} d={signs.clock} color={Orange[600]} />
      </Scene>
      <Message
        title={t('completeInformation.addWorkingHoursModal.title')}
        text={t('completeInformation.addWorkingHoursModal.description')}
      />
    </View>
    <ButtonGroup
      onPressLeft={onClose}
      onPressRight={onUpdateDeliveryHours}
      testIDLeft="close_popup"
      testIDRight="goto_workingHour"
      textLeft={t('completeInformation.addWorkingHoursModal.button1')}
      textRight={t('completeInformation.addWorkingHoursModal.button2')}
    />
  </AppModal>
);

const styles = StyleSheet.create({
  content: {alignItems: 'center', gap: Space.S12, padding: Space.S8},
});
