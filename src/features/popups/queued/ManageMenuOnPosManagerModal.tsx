/*
 * Picks one of two designs of the same bottom sheet by a feature flag, and holds the older one
 * itself. Neither design keeps state: the handlers come from `posManager`, which reads the store
 * directly. Launching the manager app and putting it off both close the popup and leave the menu
 * page if that is in front.
 */
import {StyleSheet} from 'react-native';

import {useFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Message} from '@/ui/Message';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Orange, Space} from '@/ui/tokens';

import {ManageMenuOnPosManagerModalV2} from './ManageMenuOnPosManagerModalV2';
import {PosManagerPicture} from './pictures';
import {closePopupAndMenuPage, openKelvraManager} from './posManager';

/** Opens the manager app of a shop's point-of-sale system, since the shop's menu can only be edited there. */
export default function ManageMenuOnPosManagerModal() {
  // Choosing between two whole components, rather than branching inside one, lets each design use
  // its own hooks and styles.
  const isNewDesign = useFeatureFlagEnabled('dpq.omx-app.pos-manager-app-new-dialog.allowed-version');
  return isNewDesign ? <ManageMenuOnPosManagerModalV2 /> : <OldDesign />;
}

/**
 * Dismissing the sheet does the same as the "later" button. If it closed just the popup, the user
 * would stay on a menu page that can't be used for this shop. The launch button needs no closing
 * step here, since `openKelvraManager` closes both before it opens the link.
 */
const OldDesign = () => (
  <ModalBottomSheet visible onDismiss={closePopupAndMenuPage} childrenContainerStyle={styles.content}>
    <PosManagerPicture width={240} height={160} />
    <AppText fontWeight="Bold" color={Orange[600]}>
      {t('manageBranch.manageMenuPosManager.new')}
    </AppText>
    <Message
      title={t('manageBranch.manageMenuPosManager.manageMenuTitle')}
      text={t('manageBranch.manageMenuPosManager.manageMenuDescription')}
    />
    <AppButton
      width="100%"
      text={t('manageBranch.manageMenuPosManager.openPosManager')}
      onPress={openKelvraManager}
      testID="posManager_launch"
    />
    <AppButton
      mode="text"
      width="100%"
      text={t('manageBranch.manageMenuPosManager.later')}
      onPress={closePopupAndMenuPage}
      testID="posManager_later"
    />
  </ModalBottomSheet>
);

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S8, paddingTop: Space.S16}});
