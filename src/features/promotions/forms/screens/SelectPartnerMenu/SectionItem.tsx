import {ActivityIndicator, StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import type {ComboItemsWithGroupFragment} from '@/services/graphql/types.generated';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  id: string;
  title: ComboItemsWithGroupFragment['groupName'];
  isExpanded: boolean;
  isNoItem: boolean;
  toggleExpandSection: (id: string) => void;
};

/** The head of a menu group. */
export function SectionItem({id, title, isExpanded, isNoItem, toggleExpandSection}: Props) {
  const isLoading = useAppSelector(({partnerMenu}) => partnerMenu.isFetching);
  return (
    <>
      <TouchableOpacity
        aria-expanded={isExpanded}
        onPress={() => toggleExpandSection(id)}
        style={styles.head}
        testID={`selectPartnerMenu_group${id}`}
      >
        <AppText fontSize="S16" fontWeight="Bold" style={styles.title}>
          {title.primary}
        </AppText>
        <Icon name={isExpanded ? 'UpArrow' : 'DownArrow'} width={20} height={20} />
      </TouchableOpacity>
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
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 52,
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
  },
  title: {flex: 1},
  below: {padding: Space.S16},
});
