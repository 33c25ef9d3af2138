/*
 * Shows the top of the role form, and writes each typed character to the form state in the store.
 * The same state brings back the errors that a failed check on saving leaves there.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {FormTextField} from '@/ui/FormTextField';
import {Space} from '@/ui/tokens';

import {actionsCreateRole} from '../../state/createRolePage';

/** The role's name, and the heading above its permissions. */
export function RoleName() {
  const dispatch = useAppDispatch();
  // `errorMessage` is replaced as a whole, so typing copies it and empties only the name's error.
  // An error about missing permissions stays until a permission is changed. A default role's name
  // goes through `mapEmployeeRole` for display, while the text field shows the stored name as it
  // is.
  const {name, errorMessage, isDefaultRole} = useAppSelector(state => state.ui.createRolePage);
  return (
    <View style={styles.top}>
      {isDefaultRole ? (
        <>
          <AppText fontSize="S16" fontWeight="Bold" role="heading">
            {t('role.roleName')}
          </AppText>
          <AppText fontSize="S16">{mapEmployeeRole(name)}</AppText>
        </>
      ) : (
        <FormTextField
          $errorMessage={errorMessage.name}
          $label={t('role.roleName')}
          onChangeText={text =>
            dispatch(actionsCreateRole.setCreateRolePage({name: text, errorMessage: {...errorMessage, name: ''}}))
          }
          testID="roleCreate_name"
          value={name}
        />
      )}
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.heading}>
        {t('role.permissions')}
      </AppText>
      <ErrorText>{errorMessage.permissions}</ErrorText>
    </View>
  );
}

const styles = StyleSheet.create({
  top: {paddingTop: Space.S16},
  heading: {marginTop: Space.S16},
});
