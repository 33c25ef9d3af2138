/*
 * Shows a shop's options as checkboxes and hands the selection back to the opening screen through
 * a callback in the route parameters. The options come from the store, which is filled on demand,
 * while the selection is local state that starts with the item's present options. Saving compares
 * the two selections, asks for confirmation if a newly added option is sold out, and then calls
 * the callback and leaves.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getUnavailableOptionEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {MenuOption} from '@/shared/menu/menuRecords';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {Hint} from '@/shared/tutorials/Hint';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CheckBox} from '@/ui/CheckBox';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {FlatList} from '@/ui/FlatList';
import {Icon} from '@/ui/Icon';
import {NoRows} from '@/ui/NoRows';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Column, Frame, Gray, Orange, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';
import {isOptionUnavailable, menuWithOptionsSoldOutTracker} from '../../../options/requiredOptions';
import {EmptyMenuPicture} from '../../../pictures';
import {warnOfSoldOutOptions} from './warnOfSoldOutOptions';

/**
 * A screen opened with empty parameters works, too: it starts without a selection, uses the
 * managed shop, and saving merely closes it.
 */
type Params = {
  /** The options that the item has now. */
  selectedOptions?: MenuOption[];
  /** Called with the selected options when staff save. */
  onOverride?: (options: MenuOption[]) => void;
  /** The shop of the item: the managed one by default. */
  businessId?: number;
};

/**
 * One shared array for all empty cases, so it must not be changed in place.
 */
const noOptions: MenuOption[] = [];

/**
 * Returns all options of the shop. They are only in the store while staff manage this shop. `itemShopId`: the managed
 * shop by default.
 */
function useShopOptions(itemShopId: number | undefined) {
  const dispatch = useAppDispatch();
  const managedId = useShopIfManaged()?.id;
  // Fixed when the screen opens. If it was opened for shop 1001 and staff switch to 1002, the ids
  // differ and the list is empty, instead of offering the options of 1002 for an item of 1001.
  const [businessId] = useState(itemShopId ?? managedId);
  const isManaged = managedId === businessId;
  const {value, isFetching, hasFailed} = useAppSelector(({menuOption}) => menuOption);

  // Loads even if the store already has a list, since it also serves as the retry after a failure.
  // Without a shop it does nothing.
  const load = () => {
    if (businessId) fireAndForget(dispatch(actionsMenuOption.getMenuOption(businessId)));
  };
  // As an effect event, it reads the present list and shop without making them dependencies of the
  // effect.
  const loadIfMissing = useEffectEvent(() => {
    if (!value && isManaged) load();
  });
  // Runs when the screen opens and whenever the managed shop changes. If staff come back to the
  // item's shop, its options are loaded again if the store has none.
  useEffect(() => loadIfMissing(), [managedId]);
  return {businessId, shopOptions: value && isManaged ? value.data : noOptions, isFetching, hasFailed, load};
}

/**
 * Sorts the selected options as in the list. Options that the list doesn't have come last: they stay selected, but this
 * screen doesn't show them.
 */
const sortAsListed = (options: MenuOption[], listed: MenuOption[]) => [
  ...listed.filter(({id}) => options.some(option => option.id === id)),
  ...options.filter(({id}) => !listed.some(option => option.id === id)),
];

/** Lets staff choose the options of an item. The item editor saves them. */
const AddOptionToMenu: Screen<Params> = ({route}) => {
  const {onOverride} = route.params;
  const dispatch = useAppDispatch();
  const leave = useLeaveScreen();
  const {businessId, shopOptions, isFetching, hasFailed, load} = useShopOptions(route.params.businessId);
  // Keeps the selection from the time of opening, with which `save` compares. Anything but an
  // array counts as no selection.
  const [initialOptions] = useState(
    Array.isArray(route.params.selectedOptions) ? route.params.selectedOptions : noOptions,
  );
  // Sorted only once. With x and a selected and a and b listed, the result is a, x, and a is the
  // store's record rather than the passed one. If the list hasn't loaded yet, the passed order
  // stays.
  const [selected, setSelected] = useState(() => sortAsListed(initialOptions, shopOptions));

  // Compares ids, since the route parameters and the store can hold different objects for the same
  // option.
  const isSelected = ({id}: MenuOption) => selected.some(option => option.id === id);
  // A newly selected option goes to the end, whatever its place in the list, so `onOverride`
  // receives additions in the order of pressing.
  const toggle = (option: MenuOption) =>
    setSelected(isSelected(option) ? selected.filter(({id}) => id !== option.id) : [...selected, option]);

  // The common end of both ways to save: directly, or after staff have accepted the warning. The
  // callback runs before the screen closes.
  const apply = () => {
    const title = t('menuOption.unavailableOption.title');
    // Also tracked if no warning was shown: the statistics expect it.
    if (businessId) menuWithOptionsSoldOutTracker.onClickPopup('proceedButton', businessId, title);
    if (typeof onOverride === 'function') onOverride(selected);
    leave();
  };
  // Either applies the selection at once or leaves the decision to the warning, whose buttons get
  // `leave` and `apply`.
  const save = () => {
    // Options that the item already had don't cause a warning. If it had A and staff add B, and
    // both are sold out, the warning is about B only.
    const added = selected.filter(({id}) => !initialOptions.some(option => option.id === id));
    const soldOut = added.filter(isOptionUnavailable);
    const needsWarning = soldOut.length > 0 && getUnavailableOptionEnabled();
    // "Cancel" also closes the screen, without a change.
    if (needsWarning) dispatch(warnOfSoldOutOptions(soldOut, {businessId, cancel: leave, proceed: apply}));
    else apply();
  };
  // Covers loading, failure and a shop without options alike. There is no save button here, so
  // `onOverride` isn't called and the item keeps its options.
  if (shopOptions.length === 0) {
    return (
      <CustomSafeAreaView style={[styles.page, styles.empty]} testID="addOptionToMenu_page">
        <NoRows isFetching={isFetching} hasFailed={hasFailed} retry={load}>
          <NoOptions />
        </NoRows>
      </CustomSafeAreaView>
    );
  }
  // A toggle leaves `data` unchanged, so the selection is passed as `extraData`, too. Without it,
  // the list would have no reason to redraw its rows, and the checkboxes could show an old state.
  return (
    <CustomSafeAreaView style={styles.page} testID="addOptionToMenu_page">
      <FlatList
        contentContainerStyle={styles.list}
        data={shopOptions}
        extraData={selected}
        keyExtractor={({id}) => id}
        renderItem={({item}) => (
          <CheckBox
            active={isSelected(item)}
            onActive={() => toggle(item)}
            text={item.name.primary}
            description={item.values.map(({name}) => name.primary).join(', ')}
            descriptionStyle={styles.choices}
            style={[styles.option, isSelected(item) && styles.selected]}
            testID={`addOptionToMenu_option${item.id}`}
          />
        )}
        ListFooterComponent={<CreateOption />}
        windowSize={5}
      />
      <ButtonBar onPress={save} testID="addOptionToMenu_save" />
    </CustomSafeAreaView>
  );
};

const NoOptions = () => (
  <>
    <EmptyMenuPicture width={180} height={120} />
    <AppText fontWeight="Bold" fontSize="S16">
      {t('menu.addOptionToMenu.noOption')}
    </AppText>
    <AppText color={Gray[550]} textAlign="center">
      {t('menu.addOptionToMenu.subDescription')}
    </AppText>
    <CreateOption />
  </>
);

/** Opens the form for a new option, which then comes first in the list. It isn't selected by itself. */
function CreateOption() {
  // The form gets no parameters and returns nothing to this screen. A new option shows up because
  // the rows are read from the store.
  const create = () => {
    customTrackEvent({ec: 'createMenuOption', ea: EVENT_ACTION.click, el: 'createMenuOptionButton'});
    navigate('editOption');
  };
  return (
    <View style={styles.create}>
      <AppButton
        mode="secondary"
        onPress={create}
        startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
        text={t('menu.addOptionToMenu.createOption')}
        testID="addOptionToMenu_create"
      />
      <PermissionWrapper scope="MENU_EDIT">
        <Hint
          name="visibleMenuOptionPresetTooltip"
          title={t('menuOption.tooltip.title')}
          description={t('menuOption.tooltip.description')}
        />
      </PermissionWrapper>
    </View>
  );
}

/**
 * In a row's style array, `selected` comes after `option`, so its border colour wins over one from
 * `Frame`.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  empty: {alignItems: 'center', justifyContent: 'center', gap: Space.S8, padding: Space.S16},
  list: {...Column.Form, gap: Space.S12, padding: Space.S16},
  option: {...Frame, minHeight: 60, padding: Space.S12},
  selected: {borderColor: Orange[600]},
  choices: {color: Gray[500]},
  create: {alignSelf: 'stretch'},
});

export default AddOptionToMenu;
