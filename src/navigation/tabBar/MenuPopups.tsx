import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';
import {Gray} from '@/ui/tokens';

import {EmptyMenuPicture, SwitchMenuPicture} from './pictures';

type AddMoreMenuProps = {visible: boolean; onCreateMenu: () => void; onCancel: () => void};

export const AddMoreMenuPopup = ({visible, onCreateMenu, onCancel}: AddMoreMenuProps) => (
  <AppModal isVisible={visible}>
    <Box align="center" gap="S8">
      <EmptyMenuPicture />
      <AppText role="heading" color={Gray[700]} fontWeight="Bold" fontSize="S18" textAlign="center">
        {t('completeInformation.addMenuModal.title')}
      </AppText>
      <Box mx="S24" mb="S16">
        <AppText color={Gray[550]} textAlign="center">
          {t('completeInformation.addMenuModal.description')}
        </AppText>
      </Box>
    </Box>
    <ButtonGroup
      look="kit"
      textLeft={t('completeInformation.addMenuModal.button1')}
      textRight={t('completeInformation.addMenuModal.button2')}
      onPressLeft={onCancel}
      onPressRight={onCreateMenu}
    />
  </AppModal>
);

export const NoAvailableMenuPopup = ({visible, onClose}: {visible: boolean; onClose: () => void}) => (
  <AppModal isVisible={visible}>
    <Box align="center" gap="S8" mb="S16">
      <SwitchMenuPicture />
      <Message
        title={t('completeInformation.switchMenuModal.title')}
        text={t('completeInformation.switchMenuModal.description')}
      />
    </Box>
    <AppButton text={t('common.ok')} onPress={onClose} />
  </AppModal>
);
