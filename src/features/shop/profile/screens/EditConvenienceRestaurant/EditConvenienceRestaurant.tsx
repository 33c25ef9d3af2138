/*
 * Shows the shop's conveniences as a form and saves them. The fields are controlled: each passes
 * its new value to `change`, which stores a whole new form together with the shop record that the
 * editing began with. That record serves as the base both for the unsaved-changes check and for
 * the save, so a reload of the shop in the meantime neither resets the form nor makes it look
 * changed. After a save, the form closes through the back guard once the user has confirmed the
 * message.
 */
import {useId, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useCondimentToggleEnabled} from '@/shared/shop/useCondimentToggleEnabled';
import type {Business} from '@/store/business';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {saveShopProfile} from '@/store/operations/shopForm';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Saving} from '@/ui/Saving';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

import {
  type ConvenienceForm,
  fillConvenienceForm,
  PARKING_LIST,
  QUESTIONS,
  SEATING_LIST,
  WIFI_LIST,
} from './convenienceForm';
import {ECOSwitch} from './ECOSwitch';
import {Alcohol, Question, Select} from './fields';

/** Edits the shop's conveniences, such as Wi-Fi and parking. */
export default function EditConvenienceRestaurant() {
  const dispatch = useAppDispatch();
  // Stays the same for as long as this screen is mounted, so repeated saves carry the same ID.
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const hasOwnCutleryPage = useCondimentToggleEnabled();
  const shop = useRestaurant();
  // Until the user's first change, the form follows the shop in the store.
  const [edit, setEdit] = useState<{form: ConvenienceForm; shopBefore: Business}>();
  // Frozen by the first change. Before that it's the current shop, so the form and its base are
  // always from the same record.
  const shopBefore = edit?.shopBefore ?? shop;
  const form = edit?.form ?? (shop && fillConvenienceForm(shop));
  // Compares with the record from before the edit, not with the current shop. If `petFriendly`
  // goes from false to true and back to false, nothing counts as changed, and the form closes
  // without a question.
  const isChanged = edit !== undefined && !hasEqualContent(edit.form, fillConvenienceForm(edit.shopBefore));

  const [save, isSaving] = useOneAtATime(async () => {
    if (!shop || !shopBefore || !form) return;
    // Passes the record before the edit along with the edited values, so that the user's changes
    // can be told apart from values that were merely on the screen.
    const update = saveShopProfile({
      formId,
      opened: shopBefore,
      edited: {id: shop.id, ...form},
      // Gives a shop record the same shape as `edited`: the ID and the form's fields.
      toRequest: newest => ({id: newest.id, ...fillConvenienceForm(newest)}),
    });
    // A failure arrives as the second item instead of being thrown. `edit` isn't cleared in either
    // case: after a failure the user can try again, and after a success the form still counts as
    // changed, which is why it closes through the guard's own `back`.
    const [, failure] = await execPromise(dispatch(update));
    if (failure) showFailure(failure);
    else dispatch(actionsAlert.tellSaved(() => guard.current?.back()));
  });

  // Must stay below the hooks, since React needs the same hooks in each render.
  if (!shopBefore || !form) return null;
  // The first call copies the form that followed the shop until then and fixes `shopBefore`. Later
  // calls pass the same `shopBefore` on.
  const change = (changes: Partial<ConvenienceForm>) => setEdit({form: {...form, ...changes}, shopBefore});
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        {!hasOwnCutleryPage && <ECOSwitch value={form.eco === true} onChange={eco => change({eco})} />}
        <AppText role="heading" fontSize="S16" fontWeight="Bold">
          {t('my_restaurant.in_store')}
        </AppText>
        <Select
          name="wifi"
          choices={WIFI_LIST.map(code => ({code, text: t(`my_restaurant.wifi_enum.${code}`)}))}
          value={form.wifi}
          onChange={wifi => change({wifi})}
        />
        <Select
          name="seating"
          choices={SEATING_LIST.map(code => ({code, text: t(`my_restaurant.seating_enum.${code}`)}))}
          value={form.numberOfSeats}
          onChange={numberOfSeats => change({numberOfSeats})}
        />
        <Select
          name="parking"
          choices={PARKING_LIST.map(code => ({code, text: t(`my_restaurant.parking_enum.${code}`)}))}
          value={form.parking}
          onChange={parking => change({parking})}
        />
        {QUESTIONS.map(({field, textKey}) => (
          <Question key={field} textKey={textKey} value={form[field]} onChange={value => change({[field]: value})} />
        ))}
        <Alcohol value={form.servedAlcohols} onChange={servedAlcohols => change({servedAlcohols})} />
      </ScrollView>
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <ButtonBar onPress={() => save()} testID="convenience_save" />
      </PermissionWrapper>
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving} />
    </CustomSafeAreaView>
  );
}

/**
 * `gap` and `padding` come after the spread, so they win over values of the same name in it.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S16, padding: Space.S16},
});
