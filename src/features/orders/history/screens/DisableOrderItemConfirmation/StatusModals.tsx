/*
 * Shows one of two dialogs, for a dish or for a choice, depending on which id is set in the store.
 * A row sets the id, this component reads it, and an answer clears it and starts the update. Null
 * means closed, so the dialogs need no open flag of their own.
 */
import {useEffect} from 'react';

import {eventDisableOrderItemConfirmation} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {
  SelectOutOfStockMenuStatusModal,
  SelectOutOfStockOptionStatusModal,
  type SoldOutStatus,
} from '@/shared/menu/soldOutDialogs';
import {useAppDispatch, useAppSelector} from '@/store/hooks';

import {selectSoldOutItemsShop, updateMenuItemStatusAction, updateOptionValueStatusAction} from './soldOutItems';
import {trackOutOfStockPeriodButton, trackOutOfStockPeriodSelectModalImpress} from './tracking';

const {setSelectedItemIdForStatusChange, setSelectedOptionValueIdForStatusChange} = eventDisableOrderItemConfirmation;

/** Asks whether a dish or choice is sold out for today, or until staff switch it on again. */
export function StatusModals() {
  const dispatch = useAppDispatch();
  const {
    selectedItemIdForStatusChange: itemId,
    selectedOptionValueIdForStatusChange: choiceId,
    structuredMenuList: dishesWithChoices,
  } = useAppSelector(state => state.disableOrderItemConfirmation);
  const restaurantId = useAppSelector(state => selectSoldOutItemsShop(state)?.id);
  const isOpen = itemId !== null || choiceId !== null;
  // Depends on `isOpen` alone, so one opening sends one event, however often the component
  // renders.
  useEffect(() => {
    if (isOpen) trackOutOfStockPeriodSelectModalImpress();
  }, [isOpen]);

  // Clears both ids because both dialogs share it; the one that is null already stays so.
  const close = () => {
    dispatch(setSelectedItemIdForStatusChange(null));
    dispatch(setSelectedOptionValueIdForStatusChange(null));
  };
  const onSelectMenuStatus = (status: SoldOutStatus) => {
    // Without a shop id the update can't be addressed, so nothing is sent and the dialog stays
    // open.
    if (itemId === null || !restaurantId) return;
    trackOutOfStockPeriodButton(status);
    // Closes before the request, so staff don't wait for it. `itemId` is a constant of this render
    // and keeps its value after the store is cleared.
    close();
    void dispatch(updateMenuItemStatusAction(itemId, status, restaurantId));
  };
  const onSelectOptionStatus = (status: SoldOutStatus) => {
    // The store holds just the id of the choice, but the update also needs the option that
    // contains it. If option A has choices 1 and 2 and option B has 3, choice 3 finds B.
    const property = dishesWithChoices
      .flatMap(({properties}) => properties)
      .find(({values}) => values.some(({gid}) => gid === choiceId));
    if (choiceId === null || !property) return;
    trackOutOfStockPeriodButton(status);
    close();
    void dispatch(updateOptionValueStatusAction(property.gid, choiceId, status));
  };
  return (
    <>
      <SelectOutOfStockMenuStatusModal
        isVisible={itemId !== null}
        onDismiss={close}
        onSelectMenuStatus={onSelectMenuStatus}
      />
      <SelectOutOfStockOptionStatusModal
        isVisible={choiceId !== null}
        onDismiss={close}
        onSelectOptionStatus={onSelectOptionStatus}
      />
    </>
  );
}
