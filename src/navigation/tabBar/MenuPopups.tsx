/*
 * Draws the two dialogs that the menu tab shows when the shop has nothing to sell. They hold no
 * state of their own: each stays open until its owner sets `visible` to false, so the callbacks
 * must see to that. In `MenuTab`, cancelling the first dialog opens the second if the shop has
 * items.
 */
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Box} from '@/ui/Box';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {Message} from '@/ui/Message';

import {EmptyMenuPicture, SwitchMenuPicture} from './pictures';

/**
 * `onCancel` belongs to the left button and `onCreateMenu` to the right one. Swapping the button
 * texts without the handlers would reverse what staff choose.
 */
type AddMoreMenuProps = {visible: boolean; onCreateMenu: () => void; onCancel: () => void};

/** Asks staff to add an item. */
export const AddMoreMenuPopup = ({visible, onCreateMenu, onCancel}: AddMoreMenuProps) => (
  <AppModal isVisible={visible}>
    <Box align="center" gap="S8" mb="S16">
      <EmptyMenuPicture />
      <Message
        title={t('completeInformation.addMenuModal.title')}
        text={t('completeInformation.addMenuModal.description')}
      />
    </Box>
    <ButtonGroup
      look="brand"
      textLeft={t('completeInformation.addMenuModal.button1')}
      textRight={t('completeInformation.addMenuModal.button2')}
      onPressLeft={onCancel}
      onPressRight={onCreateMenu}
    />
  </AppModal>
);

/** Asks staff to switch an item on. */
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
