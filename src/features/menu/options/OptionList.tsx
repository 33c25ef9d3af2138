import type {FlashListRef} from '@shopify/flash-list';
import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View} from 'react-native';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {toggleListValue} from '@/shared/menu/menuLists';
import {actionsMenuOption} from '@/shared/menu/operations/menuOption';
import {SelectOutOfStockOptionStatusModal} from '@/shared/menu/soldOutDialogs';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {useHasBuiltInPrinter} from '@/shared/printing/receiptSettings';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {EmptyList} from '@/ui/EmptyList';
import {FocusAwareRefreshControl} from '@/ui/FocusAwareRefreshControl';
import {LongList} from '@/ui/LongList';
import {NoRows} from '@/ui/NoRows';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Column, Orange, Space} from '@/ui/tokens';
import {useNextPageProps} from '@/ui/useNextPageProps';
import {useVisitKey} from '@/ui/useVisitKey';
import {EmptyMenuPicture} from '../pictures';
import {ExpandedHeader} from './ExpandedHeader';
import {OptionItem} from './OptionItem';
import {type MenuChoice, PropertyValueItem} from './PropertyValueItem';
import {useChoiceSwitch} from './useChoiceSwitch';
import {WarningPopup} from './WarningPopup';

type Props = {
  /** The ids of options to open and scroll to. Devices with a built-in printer don't scroll. */
  highlightedIds?: string[];
  setHighlightedIds?: (ids: string[]) => void;
  /** Called when staff scroll. The search button is hidden on the way down. */
  setVisibleSearchButton?: (isVisible: boolean) => void;
  searchName?: string;
};

const noOptions: LoadedMenuOption[] = [];
const noIds: string[] = [];

/** How far staff must drag to hide or show the search button. */
const MIN_DRAG_PX = 50;

function useOptions(searchName: string) {
  const options = useAppSelector(({menuOption}) => menuOption.value?.data ?? noOptions);
  const text = searchName.trim().toLowerCase();
  // With a new array at each render, the list would call `onEndReached` and load without end.
  return useMemo(
    () => (text ? options.filter(({name}) => name.primary.toLowerCase().includes(text)) : options),
    [options, text],
  );
}

/** Returns props for the list: scrolling down hides the search button, and scrolling up shows it again. */
function useSearchButtonOnScroll(setIsVisible: ((isVisible: boolean) => void) | undefined) {
  const lastOffset = useRef(0);
  const showAgain = useEffectEvent(() => setIsVisible?.(true));
  // Shows the search button again when the list closes.
  useEffect(() => () => showAgain(), []);
  const onDrag = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {y} = nativeEvent.contentOffset;
    const distance = y - lastOffset.current;
    lastOffset.current = y;
    if (Math.abs(distance) > MIN_DRAG_PX) setIsVisible?.(distance < 0);
  };
  return {onScrollBeginDrag: onDrag, onScrollEndDrag: onDrag};
}

/** Returns the ids of the open options, and a setter. New highlighted options open, and close the others. */
function useOpenIds(highlightedIds: string[]) {
  const [openIds, setOpenIds] = useState(highlightedIds);
  const [lastHighlighted, setLastHighlighted] = useState(highlightedIds);
  if (lastHighlighted !== highlightedIds) {
    setLastHighlighted(highlightedIds);
    if (highlightedIds.length > 0) setOpenIds(highlightedIds);
  }
  return [openIds, setOpenIds] as const;
}

/**
 * Scrolls to the first highlighted option, except on devices with a built-in printer. Returns the ref and the first
 * position for the list.
 */
function useScrollToHighlighted(options: LoadedMenuOption[], highlightedIds: string[]) {
  const list = useRef<FlashListRef<LoadedMenuOption>>(null);
  const hasBuiltInPrinter = useHasBuiltInPrinter();
  const index = options.findIndex(({id}) => highlightedIds.includes(id));
  const isListed = index >= 0;
  const mustScroll = isListed && !hasBuiltInPrinter;
  const scroll = useEffectEvent(() => {
    if (mustScroll) void list.current?.scrollToIndex({index, animated: true});
  });
  // If the highlighted option isn't loaded yet, scrolls to it as soon as it is listed.
  useEffect(() => scroll(), [highlightedIds, isListed]);
  return {list, initialScrollIndex: mustScroll ? index : undefined};
}

/** The list of options. Staff can switch their choices on and off. */
export function OptionList({
  highlightedIds = noIds,
  setHighlightedIds,
  setVisibleSearchButton,
  searchName = '',
}: Props) {
  const dispatch = useAppDispatch();
  const businessId = useShopIfManaged()?.businessInformation.id;
  const options = useOptions(searchName);
  const isLoaded = useAppSelector(({menuOption}) => menuOption.value !== undefined);
  const [openIds, setOpenIds] = useOpenIds(highlightedIds);
  /** `option` still has the old status of `switchedOn`. */
  const endHighlightIfAvailable = (option: LoadedMenuOption, switchedOn: MenuChoice) => {
    const areAllAvailable = option.values.every(({id, outOfStock}) => id === switchedOn.id || !outOfStock);
    if (areAllAvailable && highlightedIds.includes(option.id)) {
      setHighlightedIds?.(highlightedIds.filter(id => id !== option.id));
    }
  };
  const {busyIds, pressSwitch, shownDialog, closeDialog, confirmWarning, selectStatus} =
    useChoiceSwitch(endHighlightIfAvailable);

  const [load, hasFailed, isLoading] = useLoad(async () => {
    if (businessId) await dispatch(actionsMenuOption.getMenuOption(businessId));
  }, [businessId, useVisitKey()]);
  const nextPageProps = useNextPageProps(options, async () => {
    if (businessId) await dispatch(actionsMenuOption.loadMoreMenuOption(businessId));
  });

  const {list, initialScrollIndex} = useScrollToHighlighted(options, highlightedIds);
  const searchButtonProps = useSearchButtonOnScroll(setVisibleSearchButton);
  return (
    <View style={styles.list}>
      {hasFailed && isLoaded && (
        <View style={styles.failure}>
          <TryAgainLine onPress={load} />
        </View>
      )}
      <LongList
        ref={list}
        data={options}
        extraData={[openIds, busyIds]}
        initialScrollIndex={initialScrollIndex}
        keyExtractor={({id}) => id}
        keyboardShouldPersistTaps="handled"
        ListEmptyComponent={
          <NoRows isFetching={isLoading && !isLoaded} hasFailed={hasFailed && !isLoaded} retry={load}>
            <EmptyOptionList isSearch={searchName !== ''} />
          </NoRows>
        }
        {...searchButtonProps}
        refreshControl={<FocusAwareRefreshControl onRefresh={load} tintColor={Orange[600]} />}
        renderItem={({item: option, index}) => (
          <OptionItem
            // The list reuses components for other rows. The key keeps them from inheriting the old row's state.
            key={option.id}
            option={option}
            isOpen={openIds.includes(option.id)}
            onToggle={() => setOpenIds(toggleListValue(openIds, option.id))}
          >
            <ExpandedHeader index={index} item={option} />
            {option.values.map(value => (
              <PropertyValueItem
                key={value.id}
                value={value}
                isBusy={busyIds.includes(value.id)}
                isDisabled={option.values.some(({id}) => busyIds.includes(id))}
                onSetOutOfStock={() => void pressSwitch(option, value)}
              />
            ))}
          </OptionItem>
        )}
        testID="optionList"
        {...nextPageProps}
      />
      <WarningPopup menuItems={shownDialog?.menuItems} close={closeDialog} onContinue={confirmWarning} />
      <SelectOutOfStockOptionStatusModal
        isVisible={shownDialog !== undefined && !shownDialog.menuItems}
        onDismiss={closeDialog}
        onSelectOptionStatus={selectStatus}
      />
    </View>
  );
}

const EmptyOptionList = ({isSearch}: {isSearch: boolean}) => (
  <EmptyList
    picture={<EmptyMenuPicture width={180} height={120} />}
    title={!isSearch && t('menuOption.noOption.title')}
    text={t(isSearch ? 'menuOption.noResult' : 'menuOption.noOption.description')}
  />
);

const styles = StyleSheet.create({
  list: {...Column.List, flex: 1},
  failure: {paddingHorizontal: Space.S16, paddingVertical: Space.S12},
});
