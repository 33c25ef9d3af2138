import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import type {Namespace} from '@/store/state/namespace';
import {AppIcon} from '@/ui/AppIcon';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {RightArrow} from '@/ui/RightArrow';
import {Orange, Space} from '@/ui/tokens';
import {actionsNamespace} from '../operations/namespace';

/** `name`: as the user has typed it. `isEditing`: the field is open. */
export type TypedName = {name?: string; isEditing?: boolean};

export type NameProps = {
  namespace: Namespace;
  typed?: TypedName;
  /** Changes only the fields that are passed. */
  setTyped: (typed: TypedName) => void;
};

type Props = NameProps & {
  /** The user may rename the group. */
  editable: boolean;
};

/**
 * The heading of a group of shops: its name, and a pencil that opens a field to rename the group. A new name shows
 * before the server has saved it.
 */
export function NameEditing({namespace, editable, typed, setTyped}: Props) {
  const dispatch = useAppDispatch();
  const {name = namespace.namespace.name ?? '', isEditing} = typed ?? {};
  const count = namespace.businesses.data.length;

  const save = () => {
    fireAndForget(dispatch(actionsNamespace.editNamespaceName(namespace.id, name)));
    setTyped({isEditing: false});
  };

  if (isEditing) return renderField({name, onChange: value => setTyped({name: value}), save});
  return (
    <View style={styles.row}>
      <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
        {name || t('employee.noName', {value: count})}
      </AppText>
      {editable && count > 1 && (
        <AppIcon
          accessibilityLabel={t('common.edit')}
          icon={<Icon name="Pencil" width={18} height={18} color={Orange[600]} />}
          onPress={() => setTyped({isEditing: true})}
          style={styles.button}
          testID="namespaceModal_edit"
        />
      )}
      <RightArrow />
    </View>
  );
}

type FieldProps = {name: string; onChange: (name: string) => void; save: () => void};

// Not a component: the pencil and the button that saves the name stay one element, which keeps the keyboard's focus.
const renderField = ({name, onChange, save}: FieldProps) => (
  <View style={styles.row}>
    <View style={styles.name}>
      <FormTextField
        $label={t('employee.enterName')}
        autoFocus
        onChangeText={onChange}
        onSubmitEditing={save}
        testID="namespaceModal_name"
        value={name}
      />
    </View>
    <AppIcon
      accessibilityLabel={t('common.confirm')}
      icon={<Icon name="CheckCircleOutline" width={18} height={18} color={Orange[600]} />}
      onPress={save}
      style={styles.button}
      testID="namespaceModal_save"
    />
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
  button: {padding: Space.S12, margin: -Space.S4},
});
