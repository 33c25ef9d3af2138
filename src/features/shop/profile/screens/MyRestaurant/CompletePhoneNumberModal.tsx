/*
 * Draws a dialog with a picture, a message and two buttons. It holds no state: the parent decides
 * through `open` whether it is visible, and both buttons report back through `onClose`. The left
 * button does nothing more, while the right one also goes on to the contact editor.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {AppModal} from '@/ui/AppModal';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';
import {Scene, Sign} from '@/ui/pictures/parts';
import {Shop} from '@/ui/pictures/places';
import {Orange, Space} from '@/ui/tokens';

const handset =
  'M8.4 6.6l1.7-.4 1.3 3.2-1.4 1.2a8 8 0 0 0 3.4 3.4l1.2-1.4 3.2 1.3-.4 1.7c-.3 1.2-1.3 1.7-2.5 1.4a10 10 0 0 1-7.9-7.9c-.3-1.2.2-2.2 1.4-2.5z';

/** Asks a shop without a phone number to add one. */
export function CompletePhoneNumberModal({open, onClose}: {open: boolean; onClose: () => void}) {
  // Closing comes first because navigation doesn't change the parent's state. Without `onClose`,
  // `open` would stay true, and the dialog would still be up when the user returns from the
  // contact form.
  const openContactForm = () => {
    onClose();
    navigate('editContactRestaurant');
  };
  return (
    <AppModal isVisible={open}>
      <View style={styles.content}>
        <Scene ground={Orange[10]} width={192} height={128}>
          <Shop x={72} y={61} />
          <Sign x={146} y={38} scale={1.5} d={handset} color={Orange[600]} />
        </Scene>
        <Message
          title={t('completeInformation.addPhoneModal.title')}
          text={t('completeInformation.addPhoneModal.description')}
        />
      </View>
      <ButtonGroup
        onPressLeft={onClose}
        onPressRight={openContactForm}
        testIDLeft="phonePrompt_later"
        testIDRight="phonePrompt_continue"
        textLeft={t('completeInformation.addPhoneModal.button1')}
        textRight={t('completeInformation.addPhoneModal.button2')}
      />
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S12, padding: Space.S8}});
