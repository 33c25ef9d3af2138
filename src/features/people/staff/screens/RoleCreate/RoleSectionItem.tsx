/*
 * Draws the headings and rows of the permission list. They keep no state of their own: ticks and
 * open groups live in the form state, so a row that scrolls out of the list and is mounted again
 * looks the same. Each press works out a whole new list from the current one and dispatches it,
 * which renders the headings and rows anew. For default roles only expanding is possible.
 */
import {StyleSheet, View} from 'react-native';

import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Red, Space} from '@/ui/tokens';

import {actionsCreateRole} from '../../state/createRolePage';
import {getItemDesc, hasAll, type PermissionItem, type RoleSection, toggle, toggleAll} from './sections';

const {setCreateRolePage} = actionsCreateRole;

/** Returns the ticked permissions of the role, and a function that replaces them. */
function usePermissionChoice() {
  // Shared by headings and rows, so that both clear the permissions error in the same way.
  const dispatch = useAppDispatch();
  const {permissions, errorMessage} = useAppSelector(state => state.ui.createRolePage);
  // Expects the complete new list, not just the changed code. The name's error is copied along,
  // because the update replaces the whole `errorMessage`: after a save with both fields empty, one
  // tick removes the permissions error and leaves the other.
  const choose = (next: string[]) =>
    dispatch(setCreateRolePage({permissions: next, errorMessage: {...errorMessage, permissions: ''}}));
  // `as const` makes this a pair with a type for each position. Without it, both parts would have
  // the type "list or function", and callers couldn't use either directly.
  return [permissions, choose] as const;
}

/** The heading of a group of permissions. It expands the group, and its checkbox ticks the whole group. */
export function RoleSectionItem({section}: {section: RoleSection}) {
  const dispatch = useAppDispatch();
  const {toggleExpandGroup: openGroups, isDefaultRole} = useAppSelector(state => state.ui.createRolePage);
  const [permissions, choose] = usePermissionChoice();
  // Open groups are a list of section ids, so several can be open at once: with 0 and 2 in it,
  // those two are expanded. A press adds or removes only its own id.
  const isOpen = openGroups.includes(section.id);
  return (
    <View style={styles.header}>
      {!isDefaultRole && (
        <CheckBox
          accessibilityLabel={section.title}
          active={hasAll(permissions, section.permissions)}
          onActive={() => choose(toggleAll(permissions, section.permissions))}
          testID={`roleCreate_all${section.id}`}
        />
      )}
      <TouchableOpacity
        aria-expanded={isOpen}
        onPress={() => dispatch(setCreateRolePage({toggleExpandGroup: toggle(openGroups, section.id)}))}
        style={styles.title}
        testID={`roleCreate_group${section.id}`}
      >
        <AppText fontSize="S16" fontWeight="Medium" style={styles.text}>
          {section.title}
        </AppText>
        <Icon name={isOpen ? 'UpArrow' : 'DownArrow'} width={16} height={16} color={Gray[500]} />
      </TouchableOpacity>
    </View>
  );
}

/** One permission, ticked if the role has it. Read-only for default roles. */
export function RoleItem({item}: {item: PermissionItem}) {
  const isDefaultRole = useAppSelector(state => state.ui.createRolePage.isDefaultRole);
  const [permissions, choose] = usePermissionChoice();
  // Ticks are stored as permission codes. A heading and its rows read the same list, so ticking a
  // whole group also shows in its rows.
  const isActive = permissions.includes(item.code);
  if (!isDefaultRole) {
    return (
      <CheckBox
        active={isActive}
        onActive={() => choose(toggle(permissions, item.code))}
        style={styles.item}
        testID={`roleCreate_${item.code}`}
        text={getItemDesc(item)}
      />
    );
  }
  // Has no press handler, but keeps the checkbox role and its state, so that a screen reader still
  // tells whether the role has the permission. The icons differ in shape as well as colour, so the
  // answer doesn't depend on seeing red and green.
  return (
    <View
      aria-checked={isActive}
      role="checkbox"
      aria-disabled
      style={[styles.item, styles.mark]}
      testID={`roleCreate_${item.code}`}
    >
      <Icon
        name={isActive ? 'CheckCircleOutline' : 'CloseCircleOutlined'}
        width={20}
        height={20}
        color={isActive ? Green[600] : Red[600]}
      />
      <AppText style={styles.text}>{getItemDesc(item)}</AppText>
    </View>
  );
}

/**
 * The header needs its own background: it sticks to the top while rows scroll beneath it, and they
 * would show through.
 */
const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, backgroundColor: Gray.white},
  title: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: Space.S8, minHeight: 48},
  text: {flex: 1},
  item: {minHeight: 44, marginLeft: Space.S24},
  mark: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});
