/*
 * Lists quick menus below a title and opens the editor for the one that is pressed. The caller has
 * already chosen the matching items; the keyword isn't used to filter here, only sent with the
 * tracking event. A press goes from the row to openEditor, which records the click and then
 * navigates.
 */
import {Image, ScrollView, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {t} from '@/i18n/i18n';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Radius, Space} from '@/ui/tokens';

type Props = {presetMenu: PartnerItem[]; keyword: string};

/** Suggests quick menus that match the typed name. */
export function PartnerSuggestion({presetMenu: quickMenus, keyword}: Props) {
  // Without matches, the title and the frame are left out too.
  if (quickMenus.length === 0) return null;
  const openEditor = (item: PartnerItem) => {
    const c = {presetCokeKeyword: keyword, presetCokeClick: item.name.primary};
    customTrackEvent({ec: 'presetCokeNextButton', ea: EVENT_ACTION.click, c});
    // The editor takes a list of items, so the pressed one is passed as a list of one.
    navigate('editQuickMenu', {quickMenuItems: [item]});
  };
  // Staff may still be typing the name when they tap a row. Without keyboardShouldPersistTaps, the
  // first tap would only close the keyboard. On Android, nestedScrollEnabled is needed to scroll
  // this list inside another scrolling view.
  return (
    <View style={styles.box}>
      <AppText fontWeight="Bold" style={styles.title}>
        {t('menu.presetCoke.title')}
      </AppText>
      <ScrollView keyboardShouldPersistTaps="always" nestedScrollEnabled>
        {quickMenus.map(item => (
          <PartnerSuggestionItem key={item.id} item={item} onPress={openEditor} />
        ))}
      </ScrollView>
    </View>
  );
}

type ItemProps = {item: PartnerItem; onPress: (item: PartnerItem) => void};

/**
 * A thumbnail address of null becomes undefined, and the photo then shows just its grey
 * background.
 */
const PartnerSuggestionItem = ({item, onPress}: ItemProps) => (
  <TouchableOpacity onPress={() => onPress(item)} style={styles.item} testID={`editMenu_preset_${item.id}`}>
    <Image source={{uri: item.image?.thumbnailUrl ?? undefined}} style={styles.photo} />
    <AppText style={styles.name}>{item.name.primary}</AppText>
    <Icon name="RightArrow" width={16} height={16} color={Gray[500]} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  box: {...Frame, maxHeight: 230, backgroundColor: Gray.white},
  title: {padding: Space.S12},
  item: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S12,
    padding: Space.S12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
  },
  photo: {width: 32, height: 32, borderRadius: Radius.R8, backgroundColor: Gray[50]},
  name: {flex: 1},
});
