/*
 * Shows two links under an open option. The first runs a thunk that opens the picker of linked
 * items, with a spinner while it is busy; the second goes straight to the editor with the option
 * it already has. Both are inside a `PermissionWrapper` for editing the menu, and the second also
 * depends on the option itself: with `forbidOmxChange`, the edit link and its divider are left
 * out, while the link to the items stays.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useManageRequiredOptionEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Badge} from '@/ui/Badge';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Spinner} from '@/ui/Spinner';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {openItemPicker, trackOptionClick} from './linkItems';

type Props = {
  /** The index of the option in the list. */
  index: number;
  item: LoadedMenuOption;
};

/** The buttons of an open option: to the items that have it, and to its editor. */
export function ExpandedHeader({index, item: option}: Props) {
  const dispatch = useAppDispatch();
  // The flag only affects the badge with the count. The badge also needs `menuItems` to be there,
  // but an empty list is enough: it then shows 0.
  const showsItemCount = useManageRequiredOptionEnabled();

  // `isLoading` drives the spinner. The thunk gets only the id, not the option.
  const [openPicker, isLoading] = useOneAtATime(() => dispatch(openItemPicker(option.id)));
  // Records the click before leaving the list. The editor receives the option as it is at this
  // render, together with its index, so both must belong to the same entry of the list.
  const edit = () => {
    trackOptionClick('editmenuOptionPage');
    navigate('editOption', {index, menuProperty: option});
  };
  return (
    <PermissionWrapper scope="MENU_EDIT">
      <Spinner visible={isLoading} />
      <View style={styles.links}>
        <TouchableOpacity onPress={() => openPicker()} style={styles.link} testID={`expandedHeader_link${option.id}`}>
          <AppText color={Orange[600]}>{t('menuOption.useWith')}</AppText>
          {showsItemCount && option.menuItems && (
            <Badge
              backgroundColor={Orange[100]}
              size="small"
              style={styles.count}
              text={t('menuOption.linkedItem', {value: option.menuItems.length})}
              textColor={Orange[600]}
            />
          )}
        </TouchableOpacity>
        {!option.forbidOmxChange && (
          <>
            <AppText color={Gray[250]}>|</AppText>
            <TouchableOpacity onPress={edit} style={styles.link} testID={`expandedHeader_edit${option.id}`}>
              <Icon name="Pencil" width={16} height={16} color={Orange[600]} />
              <AppText color={Orange[600]}>{t('menuOption.edit')}</AppText>
            </TouchableOpacity>
          </>
        )}
      </View>
    </PermissionWrapper>
  );
}

/**
 * The minimum height of 44 gives the small text links a touch target of the size that iOS
 * recommends.
 */
const styles = StyleSheet.create({
  links: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, paddingHorizontal: Space.S16},
  link: {flexDirection: 'row', alignItems: 'center', gap: Space.S4, minHeight: 44},
  count: {alignSelf: 'center'},
});
