/*
 * Lists the items of the form, each with a header, prices and descriptions. Items come from the
 * `editQuickMenuPage` slice; an edit in a child calls `onChange`, which dispatches `changeItem`
 * and so renders the list again. Refs to the text fields are collected in one map for the whole
 * list, which lets the return key jump from one item to the next.
 */
import {useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {useComboPromotionMultichannelEnabled} from '@/config/flags';
import {MenuPhoto} from '@/shared/menu/MenuPhoto';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import type {AppThunk} from '@/store/types';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import {eventEditQuickMenuPage, type QuickMenuFormItem} from '../../state/editQuickMenuPage';
import {MenuDescription} from './MenuDescription';
import {Pricing} from './Pricing';

const changeItem =
  (id: string, change: Partial<QuickMenuFormItem>): AppThunk =>
  (dispatch, getState) => {
    // Reads the items at dispatch time, not from the last render, so two quick edits don't
    // overwrite each other. The merge is shallow: `{onlinePrice: {value: '30'}}` replaces the
    // whole price field, including its error message, and leaves the other fields alone.
    const quickMenuItems = getState().ui.editQuickMenuPage.quickMenuItems.map(item =>
      item.id === id ? {...item, ...change} : item,
    );
    dispatch(eventEditQuickMenuPage.setEditQuickMenuPage({quickMenuItems}));
  };

type FieldName = 'price' | 'primary' | 'english';

/** Lets the return key move the focus to the next field or item. `focusFirst` skips fields that aren't shown. */
function useFieldFocus() {
  // A ref, not state, since registering a field must not cause a render.
  const fields = useRef(new Map<string, TextInput | null>());
  // Keys join name and position, such as `price0` or `english2`. React calls the callback with
  // null when a field goes away, so a hidden field leaves null in the map.
  const register = (name: FieldName, index: number) => (field: TextInput | null) =>
    void fields.current.set(`${name}${index}`, field);
  const focusFirst = (...targets: [name: FieldName, index: number][]) => {
    // Takes the first target that is on screen, skipping null and unregistered ones. If there is
    // none, such as after the last item, the focus isn't moved.
    const existing = targets.map(([name, index]) => fields.current.get(`${name}${index}`)).find(Boolean);
    existing?.focus();
  };
  return {register, focusFirst};
}

/** The prices and descriptions of each item. */
export function QuickMenuItems({shop}: {shop: Business}) {
  const dispatch = useAppDispatch();
  const hasThreePrices = useComboPromotionMultichannelEnabled();
  const items = useAppSelector(({ui}) => ui.editQuickMenuPage.quickMenuItems);
  const {register, focusFirst} = useFieldFocus();
  return items.map((item, index) => {
    const onChange = (change: Partial<QuickMenuFormItem>) => void dispatch(changeItem(item.id, change));
    const pricing = (
      <Pricing
        item={item}
        onChange={onChange}
        onSubmitPrice={() => focusFirst(['primary', index])}
        priceField={register('price', index)}
        shop={shop}
      />
    );
    // Example with a single price: return in the price of item 0 goes to its Thai description.
    // From there it goes to `english0` if that is open, else to `price1`. With the feature flag,
    // prices come below the descriptions instead of above.
    return (
      <View key={item.id} style={styles.item}>
        <QuickMenuHeaderItem item={item} />
        {!hasThreePrices && pricing}
        <MenuDescription
          englishField={register('english', index)}
          item={item}
          onChange={onChange}
          onSubmitEnglish={() => focusFirst(['price', index + 1])}
          onSubmitPrimary={() => focusFirst(['english', index], ['price', index + 1])}
          primaryField={register('primary', index)}
        />
        {hasThreePrices && pricing}
      </View>
    );
  });
}

/** The header of a quick menu. */
const QuickMenuHeaderItem = ({item: {photoUrl, primaryName, englishName}}: {item: QuickMenuFormItem}) => (
  <View style={styles.header}>
    <MenuPhoto url={photoUrl} size={64} />
    <View style={styles.names}>
      <AppText fontWeight="Bold" fontSize="S16">
        {primaryName.value}
      </AppText>
      <AppText fontSize="S16">{englishName.value}</AppText>
    </View>
  </View>
);

const styles = StyleSheet.create({
  item: {backgroundColor: Gray.white},
  header: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S16, paddingBottom: 0},
  names: {flex: 1},
});
