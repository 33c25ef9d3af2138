/*
 * Draws the header of one menu group and, below it, a spinner or a note that the group is empty.
 * The parent owns the open state: a press only reports the group's id, and the header changes when
 * `isExpanded` does.
 */
import {ActivityIndicator, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {FoldHeader} from '@/ui/FoldHeader';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  id: string;
  title: ComboItemsWithGroupFragment['groupName'];
  isExpanded: boolean;
  /** True if the group is open, but empty. */
  isNoItem: boolean;
  toggleExpandSection: (id: string) => void;
};

/** The header of a menu group. */
export function SectionItem({id, title, isExpanded, isNoItem, toggleExpandSection}: Props) {
  // One flag for the whole partner menu, not for this group, so each open group shows a spinner
  // meanwhile. It also holds back the empty note, since a group may have no items just because
  // they are still loading.
  const isLoading = useAppSelector(({partnerMenu}) => partnerMenu.isFetching);
  return (
    <>
      <FoldHeader isOpen={isExpanded} onPress={() => toggleExpandSection(id)} testID={`selectPartnerMenu_group${id}`}>
        <AppText fontSize="S16" fontWeight="Bold" style={styles.title}>
          {title.primary}
        </AppText>
      </FoldHeader>
      {isExpanded && isLoading && <ActivityIndicator color={Orange[600]} style={styles.below} />}
      {isNoItem && !isLoading && (
        <AppText color={Gray[500]} textAlign="center" style={styles.below}>
          {t('menu.noItemInThisGroup')}
        </AppText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  title: {flex: 1},
  below: {padding: Space.S16},
});
