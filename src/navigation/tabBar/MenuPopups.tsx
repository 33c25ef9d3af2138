import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Box} from '@/ui/Box';
import {ButtonGroup} from '@/ui/kit/ButtonGroup';
import {Text} from '@/ui/kit/Text';
import {Gray} from '@/ui/tokens';

import {EmptyMenuPicture, SwitchMenuPicture} from './pictures';

type AddMoreMenuProps = {visible: boolean; onCreateMenu: () => void; onCancel: () => void};

export const AddMoreMenuPopup = ({visible, onCreateMenu, onCancel}: AddMoreMenuProps) => (
  <AppModal isVisible={visible}>
    <Box align="center" gap="S8">
      <EmptyMenuPicture />
      <Text role="heading" fontWeight="Bold" fontSize="S18" textAlign="center">
        {t('completeInformation.addMenuModal.title')}
      </Text>
      <Box mx="S24" mb="S16">
        <Text color={Gray[550]} textAlign="center">
          {t('completeInformation.addMenuModal.description')}
        </Text>
      </Box>
    </Box>
    <ButtonGroup
      buttonLeft={{mode: 'flat', text: t('completeInformation.addMenuModal.button1'), onPress: onCancel}}
      buttonRight={{mode: 'primary', text: t('completeInformation.addMenuModal.button2'), onPress: onCreateMenu}}
    />
  </AppModal>
);

export const NoAvailableMenuPopup = ({visible, onClose}: {visible: boolean; onClose: () => void}) => (
  <AppModal isVisible={visible}>
    <Box align="center" gap="S8" mb="S16">
      <SwitchMenuPicture />
      <Text role="heading" fontWeight="Bold" fontSize="S18" textAlign="center">
        {t('completeInformation.switchMenuModal.title')}
      </Text>
      <Text color={Gray[550]} textAlign="center">
        {t('completeInformation.switchMenuModal.description')}
      </Text>
    </Box>
    <AppButton text={t('common.ok')} onPress={onClose} />
  </AppModal>
);
