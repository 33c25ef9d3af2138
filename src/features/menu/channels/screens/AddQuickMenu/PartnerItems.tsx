import {type ReactElement, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {toggleListValue} from '@/shared/menu/menuLists';
import type {Partner, PartnerItem} from '@/shared/menu/state/partnerMenu';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {FoldHeader} from '@/ui/FoldHeader';
import {SectionList} from '@/ui/SectionList';
import {TryAgain} from '@/ui/TryAgain';
import {Column, Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  partners: Partner[];
  selection: PartnerItem[];
  /** Selects or deselects the item. */
  onSelectMenu: (item: PartnerItem) => void;
  /** Loads the items of a partner. */
  loadItems: (partnerId: string) => Promise<unknown>;
  header: ReactElement;
};

/** The items of the partners. With several partners, each one is a section that the user expands. */
export function PartnerItems({partners, selection, onSelectMenu, loadItems, header}: Props) {
  const [openIds, setOpenIds] = useState<string[]>([]);
  // The items of a single partner need no header that loads them: `getPartners` has done so.
  const hasOnePartner = partners.length === 1;
  const sections = partners.map(partner => {
    const isExpanded = hasOnePartner || openIds.includes(partner.id);
    return {partner, isExpanded, data: isExpanded ? (partner.menus ?? []) : []};
  });
  return (
    <SectionList
      sections={sections}
      keyExtractor={({id}) => id}
      ListHeaderComponent={header}
      renderSectionHeader={({section: {partner, isExpanded}}) =>
        hasOnePartner ? null : (
          <SectionItem
            {...{partner, isExpanded, loadItems}}
            onPress={() => setOpenIds(toggleListValue(openIds, partner.id))}
          />
        )
      }
      renderItem={({item}) => (
        <QuickMenuItem
          item={item}
          isSelected={selection.some(({id}) => id === item.id)}
          onPress={() => onSelectMenu(item)}
        />
      )}
      stickySectionHeadersEnabled={false}
      style={styles.list}
    />
  );
}

type SectionProps = {partner: Partner; isExpanded: boolean; onPress: () => void} & Pick<Props, 'loadItems'>;

/** The header of a section. */
const SectionItem = ({partner, isExpanded, onPress, loadItems}: SectionProps) => (
  <View style={styles.section}>
    <FoldHeader isOpen={isExpanded} onPress={onPress} testID={`addQuickMenu_partner${partner.id}`}>
      <AppText fontWeight="Bold" fontSize="S16" style={styles.text}>
        {partner.name}
      </AppText>
    </FoldHeader>
    {isExpanded && <ItemsStatus loadItems={loadItems} partner={partner} />}
  </View>
);

/** Loads the items when their section is expanded. Shows a spinner, "Try again", or a text that there are none. */
function ItemsStatus({partner: {id, menus}, loadItems}: Pick<SectionProps, 'partner' | 'loadItems'>) {
  const [retry, , isLoading] = useLoad(() => loadItems(id), [id]);
  if (isLoading) return <ActivityIndicator color={Orange[600]} />;
  if (!menus) return <TryAgain onPress={retry} />;
  return (
    menus.length === 0 && (
      <AppText color={Gray[500]} textAlign="center" style={styles.none}>
        {t('menu.noItemInThisGroup')}
      </AppText>
    )
  );
}

type ItemProps = {item: PartnerItem; isSelected: boolean; onPress: () => void};

/** A quick menu with a checkbox. If it is on the menu already, it is selected and locked. */
const QuickMenuItem = ({item: {id, name, image, menuItem}, isSelected, onPress}: ItemProps) => (
  <View style={styles.item}>
    <MenuPhoto url={image?.smallUrl} size={64} />
    <View style={styles.text}>
      <AppText fontWeight="Bold" fontSize="S16" numberOfLines={2}>
        {name.primary}
      </AppText>
      <AppText fontSize="S16" numberOfLines={2}>
        {name.english}
      </AppText>
    </View>
    <CheckBox
      accessibilityLabel={name.primary}
      active={isSelected || Boolean(menuItem)}
      disable={Boolean(menuItem)}
      onActive={onPress}
      testID={`addQuickMenu_item${id}`}
    />
  </View>
);

const styles = StyleSheet.create({
  list: {...Column.List, flex: 1},
  section: {borderBottomWidth: Space.S4, borderColor: Gray[100], backgroundColor: Gray.white},
  text: {flex: 1},
  none: {paddingVertical: Space.S16},
  item: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, padding: Space.S16},
});
