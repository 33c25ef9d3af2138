import {Modal, ScrollView} from 'react-native';

import {drawDeveloperMenu} from '@/base/developerMenu';
import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';

/** The developer menu for users who aren't signed in. */
export const DebugModal = ({isVisible, onClose}: {isVisible: boolean; onClose: () => void}) => (
  <Modal visible={isVisible} onRequestClose={onClose}>
    <CustomSafeAreaView hasHeader={false}>
      <AppButton text="End debug" onPress={onClose} />
      <ScrollView>{drawDeveloperMenu({onLeave: onClose})}</ScrollView>
    </CustomSafeAreaView>
  </Modal>
);
