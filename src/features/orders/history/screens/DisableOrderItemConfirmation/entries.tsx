/*
 * Renders one block per dish or promotion: a switch for the item itself, then a labelled group of
 * switches for its choices. Both kinds read the busy ids from the `disableOrderItemConfirmation`
 * state and send their changes through the thunks of `soldOutItems`. They differ in how a switch
 * goes off. A dish or its choice only stores its id in the state and leaves the change to a
 * dialog, while a promotion or its choice is sent to the server at once. Switching on goes
 * straight to the server in both cases.
 */
import {StyleSheet, View} from 'react-native';

import {
  eventDisableOrderItemConfirmation,
  type PromotionMenuItem,
} from '@/features/orders/order/state/disableOrderItemConfirmation';
import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {Gray, Space} from '@/ui/tokens';

import {Entry, OptionLabel} from './Entry';
import {
  selectSoldOutItemsShop,
  updateMenuItemStatusAction,
  updateOptionValueStatusAction,
  updatePromotionMenuItemStatusAction,
  updatePromotionOptionValueStatusAction,
} from './soldOutItems';
import {trackOutOfStockToggle} from './tracking';

const {setSelectedItemIdForStatusChange, setSelectedOptionValueIdForStatusChange} = eventDisableOrderItemConfirmation;

/** Returns a function: true for an entry whose status is being changed, or chosen in the dialog. */
const useBusyCheck = () => {
  // The three ids share one check because dishes, promotions and choices all use the same fields.
  // An entry is therefore busy both while the dialog is open for it and while the server works on
  // it.
  const {updatingItemId, selectedItemIdForStatusChange, selectedOptionValueIdForStatusChange} = useAppSelector(
    state => state.disableOrderItemConfirmation,
  );
  return (id: string) =>
    [updatingItemId, selectedItemIdForStatusChange, selectedOptionValueIdForStatusChange].includes(id);
};

/**
 * A status without a translation gives an empty text instead of the raw key.
 */
const getMenuStatusText = (status: string) => t(`menu.status.${status}`, {defaultValue: ''});

/**
 * Promotions have just two texts, so every status but `AVAILABLE` reads as out of stock,
 * `SUSPENDED` included.
 */
const getPromotionStatusText = (isAvailable: boolean) =>
  t(isAvailable ? 'promotionList.avaliable' : 'promotionList.outOfStock');

/** A dish with the choices that the customer has ordered. */
export function MenuEntry({item}: {item: MenuItem}) {
  const dispatch = useAppDispatch();
  const restaurantId = useAppSelector(state => selectSoldOutItemsShop(state)?.id);
  const isBusy = useBusyCheck();
  // Any status other than `AVAILABLE` shows the switch as off, so a press on it makes the dish
  // available again.
  const isOn = item.availableStatus === 'AVAILABLE';

  const toggle = () => {
    // The request needs the shop's id. Without a shop the press does nothing, and it isn't tracked
    // either.
    if (!restaurantId) return;
    trackOutOfStockToggle(item.gid, isOn);
    // Switching off changes nothing on the server yet: the id marks the dish as chosen, which also
    // makes its entry busy. Switching on needs no further choice, so it is sent directly.
    if (isOn) dispatch(setSelectedItemIdForStatusChange(item.gid));
    else void dispatch(updateMenuItemStatusAction(item.gid, 'AVAILABLE', restaurantId));
  };
  const toggleChoice = (propertyId: string, gid: string, isChoiceOn: boolean) => {
    trackOutOfStockToggle(gid, isChoiceOn);
    // Works like `toggle`, but the server also needs the property that the choice belongs to when
    // it is switched on.
    if (isChoiceOn) dispatch(setSelectedOptionValueIdForStatusChange(gid));
    else void dispatch(updateOptionValueStatusAction(propertyId, gid, 'AVAILABLE'));
  };
  return (
    <View style={styles.entry}>
      <Entry
        name={item.name.primary}
        picture={{url: item.image?.thumbnailUrl}}
        statusText={getMenuStatusText(item.availableStatus)}
        isOn={isOn}
        isBusy={isBusy(item.gid)}
        onPress={toggle}
        testID={`disableOrderItem_item${item.gid}`}
      />
      {item.properties.map(({gid: propertyId, name, values}) => (
        <View key={propertyId}>
          <OptionLabel name={name.primary} />
          {values.map(({gid, name: choice, status}) => (
            <Entry
              key={gid}
              name={choice.primary}
              statusText={getMenuStatusText(status)}
              isOn={status === 'AVAILABLE'}
              isBusy={isBusy(gid)}
              onPress={() => toggleChoice(propertyId, gid, status === 'AVAILABLE')}
              testID={`disableOrderItem_choice${gid}`}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

/** A promotion with its choices. A press switches them at once: staff can't choose for how long they are sold out. */
export function PromotionEntry({
  item: {id, name, promotionStatus, businessPublicId, options},
}: {
  item: PromotionMenuItem;
}) {
  const dispatch = useAppDispatch();
  const isBusy = useBusyCheck();
  const isOn = promotionStatus === 'AVAILABLE';

  // `isOn` is the state before the press, so it is tracked as it is and the opposite status is
  // sent.
  const toggle = () => {
    trackOutOfStockToggle(id, isOn);
    void dispatch(updatePromotionMenuItemStatusAction(id, isOn ? 'OUT_OF_STOCK' : 'AVAILABLE', businessPublicId));
  };
  const toggleChoice = (choiceId: string, isChoiceOn: boolean) => {
    trackOutOfStockToggle(choiceId, isChoiceOn);
    // A choice goes off as `SUSPENDED`, whereas the promotion itself goes off as `OUT_OF_STOCK`.
    // The two thunks accept different statuses, so the values can't be swapped.
    const status = isChoiceOn ? 'SUSPENDED' : 'AVAILABLE';
    void dispatch(updatePromotionOptionValueStatusAction(id, choiceId, status, businessPublicId));
  };
  return (
    <View style={styles.entry}>
      <Entry
        name={name.primary}
        picture={{}}
        statusText={getPromotionStatusText(isOn)}
        isOn={isOn}
        isBusy={isBusy(id)}
        onPress={toggle}
        testID={`disableOrderItem_promotion${id}`}
      />
      {options.map(option => (
        <View key={option.id}>
          <OptionLabel name={option.name} />
          {option.values.map(value => (
            <Entry
              key={value.id}
              name={value.name}
              statusText={getPromotionStatusText(value.status === 'AVAILABLE')}
              isOn={value.status === 'AVAILABLE'}
              isBusy={isBusy(value.id)}
              onPress={() => toggleChoice(value.id, value.status === 'AVAILABLE')}
            />
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: {paddingVertical: Space.S8, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[150]},
});
