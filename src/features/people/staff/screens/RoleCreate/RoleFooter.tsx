/*
 * Asks for a confirmation, deletes the role and then closes the form through the function it is
 * given. It keeps only the running state of the request, which shows the saving indicator.
 */
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';

type Props = {id: string; leave: () => void};

/** A button to delete the role. The form closes even if the server refuses, as for a role that employees have. */
export function RoleFooter({id, leave}: Props) {
  const dispatch = useAppDispatch();
  // `execPromise` returns a failure as part of its result instead of throwing it, so `leave` is
  // reached in both cases. The await matters: the form stays until the server has answered.
  const [onRemoveRole, isRemoving] = useOneAtATime(async () => {
    await execPromise(dispatch(actionsNamespace.deleteRole({id})));
    leave();
  });
  // Nothing is deleted by this press itself. Cancel has no handler, so the role and the form stay
  // as they are.
  const onPressDelete = () =>
    dispatch(
      actionsAlert.setCustomAlert(t('role.removePopup.title'), t('role.removePopup.description'), [
        {text: t('common.cancel')},
        {text: t('role.removePopup.button'), onPress: () => onRemoveRole()},
      ]),
    );
  return (
    <>
      <AppButton
        alignLeft
        mode="flat"
        onPress={onPressDelete}
        size="medium"
        startIcon={<Icon name="Bin" width={24} height={24} color={Gray[700]} />}
        style={styles.button}
        testID="roleCreate_delete"
        text={t('role.removeRole')}
      />
      <Saving visible={isRemoving} />
    </>
  );
}

const styles = StyleSheet.create({button: {marginVertical: Space.S16}});
