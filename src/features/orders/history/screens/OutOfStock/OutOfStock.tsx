import {Fragment, useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';

import type {Screen} from '@/base/screen';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {getCustomTrackOrderData} from '@/features/orders/order/orderTracking';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {useOrderDetail} from '@/shared/orders/useOrderDetail';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Gray, Space} from '@/ui/tokens';
import {useBlockBackKey} from '@/ui/useBlockBackKey';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {leaveCancelFlowTo, onCancelSuccess} from '../../afterCancel';
import {markSoldOut} from '../../operations/soldOut';
import {actionsOutOfStockPage} from '../../state/outOfStockPage';
import {Row} from './Row';
import {countSelected, selectChoice, selectItem, selectPromotionItem, selectPromotionOption} from './selection';

/** `restaurant` is a text if a deep link has opened the screen, which then closes. */
type Params = {popTo?: string; restaurant?: Business | string; hideToast?: boolean} | undefined;

const trackOutOfStockImpression = () =>
  customTrackEvent({ec: 'selectMenuOutOfStock', ea: EVENT_ACTION.impress, c: getCustomTrackOrderData()});

const useSelection = () => {
  const dispatch = useAppDispatch();
  const selection = useAppSelector(state => state.ui.outOfStockPage);
  const change = (changes: Partial<typeof selection>) => dispatch(actionsOutOfStockPage.setOutOfStockPage(changes));
  return [selection, change] as const;
};

/** The ordered dishes. `structuredOrderItems` are the dishes with options. */
function Items({order: {items, structuredOrderItems}}: {order: OrderDetail}) {
  const [selection, change] = useSelection();
  const {selected, choiceSelected} = selection;
  return (
    <>
      {items.map(({name, totalPrice, menuItemGid}, index) => (
        <Row
          key={`${index} ${menuItemGid}`}
          name={name}
          price={totalPrice}
          isActive={selected.includes(menuItemGid ?? '')}
          onPress={() => menuItemGid && change(selectItem(selection, menuItemGid))}
          testID={`outOfStock_item${index}`}
        />
      ))}
      {structuredOrderItems.map(({name, totalPrice, menuItemGid, options}, index) => {
        const choices = options.flatMap(({values}) => values);
        const ticked = choices.filter(({gid}) => gid && choiceSelected.includes(gid));
        const hasTickPerOption = ticked.length === options.length;
        return (
          <Fragment key={`${index} ${menuItemGid}`}>
            <Row
              name={name}
              price={totalPrice}
              isActive={selected.includes(menuItemGid ?? '')}
              onPress={() => menuItemGid && change(selectItem(selection, menuItemGid))}
              testID={`outOfStock_structuredItem${index}`}
            />
            {choices.map(({gid, displayName, name: code}) => (
              <Row
                key={gid ?? code}
                name={displayName ?? code}
                isActive={choiceSelected.includes(gid ?? '')}
                onPress={() => gid && change(selectChoice(selection, gid, hasTickPerOption, menuItemGid ?? ''))}
                testID={`outOfStock_choice${gid}`}
              />
            ))}
          </Fragment>
        );
      })}
    </>
  );
}

function PromotionItems({order: {promotionItems}}: {order: OrderDetail}) {
  const [selection, change] = useSelection();
  const isTicked = (promotionId: string, choiceId: string) =>
    selection.promotionOptionSelected.some(
      entry => entry.promotionId === promotionId && entry.choiceIds.includes(choiceId),
    );
  return promotionItems.map(({promotionId, name, totalPrice, options}, index) => {
    const id = String(promotionId);
    return (
      <Fragment key={`${index} ${id}`}>
        <Row
          name={name}
          price={totalPrice}
          isActive={selection.promotionIdSelected.includes(id)}
          onPress={() => change(selectPromotionItem(selection, id))}
          testID={`outOfStock_promotionItem${index}`}
        />
        {options.map(option => (
          <Fragment key={option.id}>
            <AppText color={Gray[550]} style={styles.option}>
              {option.name}
            </AppText>
            {option.values.map(value => (
              <Row
                key={value.id}
                name={value.name}
                isActive={isTicked(id, value.id)}
                onPress={() => change(selectPromotionOption(selection, id, value.id))}
              />
            ))}
          </Fragment>
        ))}
      </Fragment>
    );
  });
}

function SoldOutItems({
  order,
  restaurant,
  popTo,
  hideToast,
}: {
  order: OrderDetail;
  restaurant: Business;
  popTo: string;
  hideToast: boolean;
}) {
  const dispatch = useAppDispatch();
  const [selection] = useSelection();
  const {items, structuredOrderItems, promotionItems} = order;
  const totalMenu = items.length + structuredOrderItems.length + promotionItems.length;
  const count = countSelected(selection);
  useEffect(trackOutOfStockImpression, []);
  useBlockBackKey();
  useEffect(() => () => void dispatch(actionsOutOfStockPage.resetOutOfStockPage()), [dispatch]);

  const onSave = () => {
    markSoldOut(order, restaurant, selection);
    const outOfStockMenuIdSelected = [...selection.selected, ...selection.promotionIdSelected];
    customTrackEvent({
      ec: 'cancelOrderButton',
      ea: EVENT_ACTION.click,
      c: {
        ...getCustomTrackOrderData(),
        totalMenu,
        outOfStockMenu: outOfStockMenuIdSelected.length,
        outOfStockMenuIdSelected,
      },
    });
    if (hideToast) leaveCancelFlowTo(popTo);
    else dispatch(onCancelSuccess({order, restaurant, popTo, isFromConfirmPage: false}));
  };
  return (
    <CustomSafeAreaView style={styles.page} testID="outOfStock_page">
      <ScrollView contentContainerStyle={styles.content}>
        <Items order={order} />
        <PromotionItems order={order} />
      </ScrollView>
      <ButtonBar
        // Always enabled, since the screen has no back button.
        text={count > 0 ? `${t('menu.save_menu')} (${count})` : t('order.nothingSoldOut')}
        onPress={onSave}
        testID="outOfStock_save"
      />
    </CustomSafeAreaView>
  );
}

/** Lets staff mark dishes as sold out, after they have cancelled an order for that reason. */
const OutOfStock: Screen<Params> = ({route}) => {
  // Keep the order, since the store may remove it while this screen is still closing.
  const [order] = useState(useOrderDetail());
  const {restaurant, popTo = 'order', hideToast = false} = route.params ?? {};
  const isPossible = order !== undefined && typeof restaurant === 'object';
  useLeaveUnless(isPossible);
  return isPossible ? <SoldOutItems {...{order, restaurant, popTo, hideToast}} /> : null;
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    // Hides the top border of the first dish below the border of the header.
    marginTop: -StyleSheet.hairlineWidth,
    paddingHorizontal: Space.S16,
  },
  option: {paddingLeft: Space.S24},
});

export default OutOfStock;
