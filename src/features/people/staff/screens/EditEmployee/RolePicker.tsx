import {useState} from 'react';
import {FlatList, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {mapEmployeeRole} from '@/shared/namespaces/role';
import {AppButton} from '@/ui/AppButton';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {memo} from '@/ui/memo';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

import {NoRoles} from '../../components/NoRoles';

export type RoleChoice = {id: string; name: string};

type Props = {
  data: RoleChoice[];
  visible: boolean;
  /** Shows as selected until the user confirms for the first time. Later, the sheet opens without a selection. */
  currentRole?: RoleChoice | null;
  /** Called without a role if the user has pressed none. The employee then keeps the present role. */
  onConfirm: (role?: RoleChoice) => void;
};

/** A sheet to choose the role of an employee. Only its button closes it. */
export const RolePicker = memo(function RolePicker({data, visible, currentRole, onConfirm}: Props) {
  const [pickedRole, setPickedRole] = useState<RoleChoice>();
  const [hasConfirmed, setHasConfirmed] = useState(false);
  const initialRole = hasConfirmed ? undefined : currentRole;
  const shownRole = pickedRole ?? initialRole;
  const onConfirmRole = () => {
    onConfirm(pickedRole);
    setPickedRole(undefined);
    setHasConfirmed(true);
  };
  return (
    <ModalBottomSheet scrollsInside disableOnDismiss visible={visible}>
      <FlatList
        data={data}
        extraData={shownRole}
        keyExtractor={({id}) => id}
        ListEmptyComponent={NoRoles}
        ListFooterComponent={
          <AppButton
            onPress={onConfirmRole}
            style={styles.button}
            testID="rolePicker_confirm"
            text={t('role.rolePopup.confirm')}
          />
        }
        renderItem={({item, index}) => (
          <Radio
            active={item.id === shownRole?.id}
            onActive={() => setPickedRole(item)}
            style={styles.row}
            testID={`rolePicker_${index}`}
            text={mapEmployeeRole(item.name)}
          />
        )}
        role="radiogroup"
      />
    </ModalBottomSheet>
  );
});

const styles = StyleSheet.create({
  row: {paddingVertical: Space.S16, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: Gray[100]},
  button: {marginTop: Space.S16},
});
