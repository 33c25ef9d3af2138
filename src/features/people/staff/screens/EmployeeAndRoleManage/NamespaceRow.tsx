/*
 * Shows a pressable row with the name of the chosen group, which opens a modal to choose another.
 * The row reads the current group from the store, and a choice goes back there by a dispatch, so
 * no choice is kept here. The only local state is whether the modal is open.
 */
import {StyleSheet} from 'react-native';

import {useToggle} from '@/base/useToggle';
import {t} from '@/i18n/i18n';
import {NameSpaceModal} from '@/shared/namespaces/chooser/NameSpaceModal';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {namespaceListCheckPermission} from '@/store/permissionSelectors';
import {eventNamespaceList, type Namespace} from '@/store/state/namespace';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Space} from '@/ui/tokens';

/**
 * One shared array, so that the modal gets the same reference in each render while the selector
 * has no list.
 */
const none: Namespace[] = [];

/**
 * The group of shops whose staff is managed. A press chooses another one. Hidden if the group has only one shop: the
 * user then changes the group in the list of shops.
 */
export function NamespaceRow() {
  const dispatch = useAppDispatch();
  const current = useAppSelector(state => state.namespace.namespaceList.current);
  const namespaces = useAppSelector(namespaceListCheckPermission) ?? none;
  const [isChoosing, toggle] = useToggle();
  const shops = current?.businesses.data ?? [];
  // Has to stay below the hooks, which must run in each render. With no shops the row remains, so
  // that a user without a chosen group can choose one.
  if (shops.length === 1) return null;
  // An empty name counts as missing too, hence `||`. Without a name, shops "Siam" and "Asok" give
  // "Siam, Asok". Without shops the result is empty, and the row shows the prompt.
  const groupName = current?.namespace.name || shops.map(({name}) => name).join(', ');

  const select = (namespace: Namespace) => {
    toggle();
    dispatch(eventNamespaceList.setCurrentNamespace(namespace));
  };

  return (
    <>
      <TouchableOpacity onPress={toggle} style={styles.row} testID="employee_namespace">
        <AppText fontSize="S16" fontWeight="Bold" numberOfLines={1} style={styles.name}>
          {groupName || t('employee.selectNameSpace')}
        </AppText>
        <Icon name="Swap" width={24} height={24} color={Gray[500]} />
      </TouchableOpacity>
      <NameSpaceModal data={namespaces} onDismiss={toggle} onSelectNameSpace={select} visible={isChoosing} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    minHeight: 48,
    paddingHorizontal: Space.S16,
    borderBottomWidth: 1,
    borderColor: Gray[100],
  },
  name: {flex: 1},
});
