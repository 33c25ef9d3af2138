/*
 * Shows a bottom sheet with a picture, a title and one button. The button and the dismissal of the
 * sheet share a handler, so either way counts as having seen the news.
 */
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {AppButton} from '@/ui/AppButton';
import {Message} from '@/ui/Message';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Space} from '@/ui/tokens';

import {NewDesignPicture} from './pictures';

/** Announces once that the home has a new design. */
export default function NewDesignSheet() {
  const dispatch = useAppDispatch();
  const close = () => {
    // The stored `false` outlives the popup's entry in the store, and is what keeps the sheet from
    // coming back. The write isn't awaited, so the sheet closes without waiting for the storage.
    fireAndForget(dispatch(actionsStorage.set('newDesignPopup', false)));
    dispatch(actionsPopup.close());
  };
  return (
    <ModalBottomSheet visible onDismiss={close} childrenContainerStyle={styles.content}>
      <NewDesignPicture width={216} height={144} />
      <Message title={t('newDesign.newDesign')} />
      <AppButton width="100%" text={t('newDesign.understand')} onPress={close} testID="newDesign_understand" />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S16, paddingTop: Space.S16}});
