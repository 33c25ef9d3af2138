/*
 * Edits the item's names and runs the two searches that typing starts. The name fields change the
 * form themselves and then report here through `onTyped` or `onCleared`. Typing starts a delayed
 * search for quick menus and, for the main name, one for photos. Quick menus are kept in local
 * state and shown below the main name, while photo results go to the store, where the photo strip
 * reads them. Clearing a name has to cancel a waiting search before it empties the results.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useDebouncedCall} from '@/base/useDebouncedCall';
import {t} from '@/i18n/i18n';
import {MenuNameSuggestion} from '@/shared/menu/MenuNameSuggestion';
import {actionsPartnerMenu} from '@/shared/menu/operations/partnerMenu';
import type {PartnerItem} from '@/shared/menu/state/partnerMenu';
import {useExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {useUserId} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {isMartGetDefaultPhoto, useIsMart} from '@/store/mart';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Orange} from '@/ui/tokens';
import {searchItemPhotos} from '../../operations/itemPhoto';
import {eventDefaultMenuMartPhoto} from '../../state/defaultMenuMartPhoto';
import type {ItemForm} from '../../state/editMenuPage';
import {useItemFormFields} from '../../useItemForm';
import {findQuickMenus} from './findQuickMenus';
import type {NameKey, NamesProps} from './ItemNameField';
import {PartnerSuggestion} from './PartnerSuggestion';
import {PlainNames} from './PlainNames';
import {Section} from './Section';
import {TranslatedNames} from './TranslatedNames';

/** Searches quick menus that match the typed name. */
function useQuickMenuSearch(restaurantId: number) {
  const dispatch = useAppDispatch();
  const userId = useUserId();
  const [quickMenus, setQuickMenus] = useState<PartnerItem[]>([]);
  // Loads the partners again if the user or the restaurant changes, and waits as long as there is
  // no user id.
  useEffect(() => {
    if (userId) fireAndForget(dispatch(actionsPartnerMenu.getPartners({userId, businessId: restaurantId})));
  }, [dispatch, userId, restaurantId]);

  // The delay starts again with each change: typing "lat" and then "latte" within a second
  // searches only for "latte". The matches come back directly, not as a promise, so they can go
  // straight into the state.
  const [searchQuickMenus, cancelSearch] = useDebouncedCall(
    text => setQuickMenus(dispatch(findQuickMenus(text))),
    1000,
  );
  // Cancel first: a search still waiting would otherwise fill the list again after it was emptied.
  const clearQuickMenus = () => {
    cancelSearch();
    setQuickMenus([]);
  };
  return {quickMenus, searchQuickMenus, clearQuickMenus};
}

type Props = {
  /** The form as it was filled when the editor opened. */
  openedForm: ItemForm;
  restaurantId: number;
};

/** The names of the item: the main name, and those in Thai and English. */
export function MenuName({openedForm, restaurantId}: Props) {
  const dispatch = useAppDispatch();
  const isMart = useIsMart();
  const isTranslationOn = useExpatTranslationEnabled();
  const {quickMenus, searchQuickMenus, clearQuickMenus} = useQuickMenuSearch(restaurantId);
  // Waits half as long as the search for quick menus. `void` drops the result, as the photos are
  // read from the store.
  const [searchPhotos, cancelPhotoSearch] = useDebouncedCall(text => void dispatch(searchItemPhotos(text)), 500);
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const mainName = useItemFormFields('primaryName').primaryName.value;
  const title = t(isMart ? 'martMenu.menuName' : 'menu.menu_name');

  const search = (key: NameKey, typedName: string) => {
    // The button that toggles the help is there only while the main name is empty. Once staff
    // type, it disappears, so the help has to close here.
    setIsHelpOpen(false);
    searchQuickMenus(typedName);
    // Photos are matched to the main name alone, whereas quick menus are searched for each of the
    // names.
    if (key === 'primaryName') searchPhotos(typedName);
  };
  const clearResults = (key: NameKey) => {
    clearQuickMenus();
    // Clearing the Thai or English name leaves the photos alone, since they belong to the main
    // name.
    if (key !== 'primaryName' || !isMartGetDefaultPhoto()) return;
    cancelPhotoSearch();
    dispatch(eventDefaultMenuMartPhoto.resetDefaultPhoto());
  };
  const example = {$hintMessage: t('martMenu.menuExample'), $hintMessageNumberOfLines: 1};
  const helpButton = {
    $endIcon: <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />,
    $endIconLabel: t('martMenu.suggestion.title'),
    $onPressEndIcon: () => setIsHelpOpen(!isHelpOpen),
  };
  // The spreads add nothing if their condition is false. So the example shows only for a mart, and
  // the help button only for a mart whose main name is empty.
  const namesProps: NamesProps = {
    commonProps: {openedForm, onTyped: search, onCleared: clearResults},
    mainNameProps: {
      $label: title,
      testID: 'editMenu_name',
      ...(isMart && example),
      ...(isMart && mainName === '' && helpButton),
    },
    suggestions: <PartnerSuggestion keyword={mainName} presetMenu={quickMenus} />,
  };
  return (
    <View style={styles.above}>
      <Section title={title}>
        {isMart && <AppText color={Gray[550]}>{t('martMenu.menuNameDescription')}</AppText>}
        {isTranslationOn ? <TranslatedNames {...namesProps} /> : <PlainNames {...namesProps} title={title} />}
      </Section>
      <MenuNameSuggestion isVisible={isMart && isHelpOpen} onPress={() => setIsHelpOpen(false)} style={styles.help} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets the help about names overlap the sections below.
  above: {zIndex: 1},
  help: {top: -120, right: 60},
});
