import {useState} from 'react';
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

type Props = {
  namespace: Namespace;
  /** The user may rename the group. */
  editable: boolean;
};

/** The name of a group of shops. It shows what the user typed from the moment of the press, not of the answer. */
export function NameEditing({namespace, editable}: Props) {
  const dispatch = useAppDispatch();
  const [isEditing, setIsEditing] = useState(false);
  const [name, setName] = useState(namespace.namespace.name ?? '');
  const count = namespace.businesses.data.length;

  const save = () => {
    fireAndForget(dispatch(actionsNamespace.editNamespaceName(namespace.id, name)));
    setIsEditing(false);
  };

  if (isEditing) {
    return (
      <View style={styles.row}>
        <View style={styles.name}>
          <FormTextField
            $label={t('employee.enterName')}
            autoFocus
            onChangeText={setName}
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
  }
  return (
    <View style={styles.row}>
      <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
        {name || t('employee.noName', {value: count})}
      </AppText>
      {editable && count > 1 && (
        <AppIcon
          accessibilityLabel={t('common.edit')}
          icon={<Icon name="Pencil" width={18} height={18} color={Orange[600]} />}
          onPress={() => setIsEditing(true)}
          style={styles.button}
          testID="namespaceModal_edit"
        />
      )}
      <RightArrow />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  name: {flex: 1},
  button: {padding: Space.S12, margin: -Space.S4},
});
