import {type ReactElement, useState} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import {toggleListValue} from '@/shared/menu/menuLists';
import type {Partner, PartnerItem} from '@/shared/menu/state/partnerMenu';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {FoldHeader} from '@/ui/FoldHeader';
import {SectionList} from '@/ui/SectionList';
import {TryAgain} from '@/ui/TryAgain';
import {Column, Gray, Orange, Space} from '@/ui/tokens';

type Props = {
  partners: Partner[];
  selection: PartnerItem[];
  onSelectMenu: (item: PartnerItem) => void;
  /** Reloads what a partner offers. */
  load: (partnerId: string) => void;
  header: ReactElement;
};

/** What the partners offer. Of several, each opens by itself. */
export function PartnerItems({partners, selection, onSelectMenu, load, header}: Props) {
  const [openIds, setOpenIds] = useState<string[]>([]);
  const isOnly = partners.length === 1;
  const sections = partners.map(partner => {
    const isExpanded = isOnly || openIds.includes(partner.id);
    return {partner, isExpanded, data: isExpanded ? (partner.menus ?? []) : []};
  });
  const toggle = (id: string) => {
    setOpenIds(toggleListValue(openIds, id));
    load(id);
  };
  return (
    <SectionList
      sections={sections}
      keyExtractor={({id}) => id}
      ListHeaderComponent={header}
      renderSectionHeader={({section: {partner, isExpanded}}) =>
        isOnly ? null : <SectionItem {...{partner, isExpanded, load}} onPress={() => toggle(partner.id)} />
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

type SectionProps = {partner: Partner; isExpanded: boolean; onPress: () => void} & Pick<Props, 'load'>;

function SectionItem({partner: {id, name, menus}, isExpanded, onPress, load}: SectionProps) {
  const isFetching = useAppSelector(({partnerMenu}) => partnerMenu.isFetching);
  return (
    <View style={styles.section}>
      <FoldHeader isOpen={isExpanded} onPress={onPress} testID={`addQuickMenu_partner${id}`}>
        <AppText fontWeight="Bold" fontSize="S16" style={styles.text}>
          {name}
        </AppText>
      </FoldHeader>
      {isExpanded && isFetching && <ActivityIndicator color={Orange[600]} />}
      {isExpanded && !isFetching && !menus && <TryAgain onPress={() => load(id)} />}
      {isExpanded && !isFetching && menus?.length === 0 && (
        <AppText color={Gray[500]} textAlign="center" style={styles.none}>
          {t('menu.noItemInThisGroup')}
        </AppText>
      )}
    </View>
  );
}

type ItemProps = {item: PartnerItem; isSelected: boolean; onPress: () => void};

/** What is on the menu already is ticked for good. */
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
