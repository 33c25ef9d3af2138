/*
 * Keeps one discount open for editing until staff leave, also across several saves. The route's
 * promotion is checked first, and only a readable one reaches `Editor`; otherwise the promotion
 * list opens. `Editor` holds two pairs of state: the last saved promotion with its draft, and the
 * draft on screen with its faults. The child components report edits through `change`, and a save
 * checks the draft, sends it and then makes it the new saved state. The back guard compares the
 * two drafts to know whether anything would be lost.
 */
import * as v from '@badrap/valita';
import {isAxiosError} from 'axios';
import {useId, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {hasEqualContent} from '@/base/mergeChanges';
import type {Screen} from '@/base/screen';
import {tryRead} from '@/base/shape';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {findComboPartner} from '@/shared/promotions/combos';
import {PromotionDuration} from '@/shared/promotions/menuDiscount/PromotionDuration';
import type {DiscountErrors} from '@/shared/promotions/menuDiscount/validateSmpForm';
import {promotionRecordSchema} from '@/shared/promotions/restRecords';
import type {RestPromotion} from '@/shared/promotions/state/promotion';
import {useComboPartners} from '@/shared/promotions/useComboPartners';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {useRestaurant} from '@/store/useRestaurant';
import {BackConfirmGuard, type BackGuardHandle} from '@/ui/BackConfirmGuard';
import {ButtonBar} from '@/ui/ButtonBar';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {KeyboardForm} from '@/ui/KeyboardForm';
import {Saving} from '@/ui/Saving';
import {Column, Gray, Space} from '@/ui/tokens';

import {readPromotionFields} from '../../../list/records';
import {Redirect} from '../../components/Redirect';
import {Discount} from './Discount';
import {
  type DiscountDraft,
  type DraftFaults,
  draftToRequest,
  findFaults,
  hasFaults,
  type LimitName,
  toDraft,
} from './discountDraft';
import {Item} from './Item';
import {Limits} from './Limits';
import {updateMenuDiscount} from './updateMenuDiscount';

/**
 * The order here is the order on screen, because filtering keeps it.
 */
const limitNames: LimitName[] = ['quota', 'limitPerOrder', 'limitPerUser'];

/**
 * A body of another shape gives no message, so the failure counts as an ordinary one.
 */
const errorResponse = v.object({message: v.string()});
/**
 * Depends on the server's exact wording. It stops after the first digit of the maximum, so "less
 * than or equal 80" and "less than or equal 9.5" both match.
 */
const tooHighMessage = /The discount \d+(\.\d+)? is invalid\. Valid value must be less than or equal \d/;

/**
 * True if the server refuses the discount as too high. The item's price may have fallen since the promotion was loaded.
 */
const isDiscountRefused = (failure: unknown) =>
  isAxiosError(failure) && tooHighMessage.test(tryRead(errorResponse, failure.response?.data)?.message ?? '');

/**
 * State is filled from `opened` on the first render only. Passing another promotion to a mounted
 * editor would not reset the form.
 */
function Editor({opened}: {opened: RestPromotion}) {
  const dispatch = useAppDispatch();
  const formId = useId();
  const guard = useRef<BackGuardHandle>(null);
  const shop = useRestaurant();
  /** The discount on the server, as opened or last saved. The form stays open after a save. */
  const [savedPromotion, setSavedPromotion] = useState(opened);
  /** The discount as opened, for what this form can't change: the item, its prices, and the uses so far. */
  const [openedFields] = useState(() => readPromotionFields(opened));
  const {partners} = useComboPartners();
  // Worked out on each render, because the list of partners can change while the form is open.
  const isCombo = findComboPartner(openedFields.name, partners) !== undefined;
  // The baseline for `isChanged`. It must move together with `savedPromotion`.
  const [savedDraft, setSavedDraft] = useState(() => toDraft(openedFields));
  const [draft, setDraft] = useState(savedDraft);
  // Fixed when the form opens, so a limit that staff switch off stays on screen, even after a
  // save, and can be switched on again. With a quota of 50, 2 per order and 0 per customer, only
  // the first two are listed.
  const [existingLimits] = useState(() => limitNames.filter(name => savedDraft.limits[name].limited));
  // Compares what would be sent, not what was typed. Changing "20" to "20.0" gives 20 both times,
  // so the guard doesn't ask.
  const isChanged = !hasEqualContent(draftToRequest(draft), draftToRequest(savedDraft));
  // Empty at first, so nothing is marked as wrong before staff try to save.
  const [faults, setFaults] = useState<DraftFaults>({discount: {}, limits: {}});

  // Merges into the current draft, so two changes in the same event don't overwrite each other.
  // The merge is shallow: nested `limits` must be passed whole.
  const change = (changed: Partial<DiscountDraft>) => setDraft(current => ({...current, ...changed}));
  const setDiscountErrors = (errors: DiscountErrors) =>
    setFaults(current => ({...current, discount: {...current.discount, ...errors}}));

  /** Shows the faults in the form. Returns true if there are none. */
  const validate = () => {
    // Prices and the number of uses come from the promotion as opened, since the draft doesn't
    // hold them.
    const found = findFaults(draft, openedFields);
    // Keeps `errDiscountValidated`, which only a response sets.
    setFaults(current => ({...found, discount: {...current.discount, ...found.discount}}));
    // Uses the fresh result, because the state set above is visible only in the next render. A
    // refusal kept from an earlier response doesn't block another attempt.
    return !hasFaults(found);
  };
  const [save, isSaving] = useOneAtATime(async () => {
    if (!validate()) return;
    // Passes the last saved promotion, not the opened one. Say staff save 30 instead of 20, a
    // colleague then sets 40, and staff change only the dates: compared with 20, the 30 would
    // count as a new edit and replace the 40.
    const [updated, failure] = await execPromise(dispatch(updateMenuDiscount(formId, savedPromotion, draft, shop)));
    if (updated) {
      // `draft` is the one that was sent. Anything typed during the save still differs from it and
      // counts as unsaved.
      setSavedPromotion(updated);
      setSavedDraft(draft);
      setDiscountErrors({errDiscountValidated: false});
      // Reads the guard only when staff press OK, and does nothing if the form is gone by then.
      const showDetail = () => guard.current?.navigate('smpPromotionDetail', {promotionDetail: updated});
      dispatch(
        actionsAlert.setCustomAlert(t('common.saved'), t('common.save_description'), [
          {text: t('common.ok'), onPress: showDetail},
        ]),
      );
    } else if (isDiscountRefused(failure)) setDiscountErrors({errDiscountValidated: true});
    else showFailure(failure);
  });
  return (
    <CustomSafeAreaView style={styles.page}>
      <BackConfirmGuard ref={guard} enabled={isChanged} />
      <Saving visible={isSaving} />
      <KeyboardForm contentContainerStyle={styles.form}>
        <Item fields={openedFields} />
        <Discount
          clearErrors={() => setDiscountErrors({errDiscount: false, errNumber: false, errDiscountValidated: false})}
          draft={draft}
          error={faults.discount}
          fields={openedFields}
          onChange={change}
        />
        <View style={styles.divider} />
        <PromotionDuration
          onErrorEndDate={() => setDiscountErrors({errEndDate: false, errValidDate: false})}
          onErrorStatDate={() => setDiscountErrors({errStartDate: false, errValidDate: false})}
          onErrorValidDate={() => setDiscountErrors({errValidDate: false})}
          setEndDate={endDate => change({endDate})}
          setNoExpired={noExpired => change({noExpired})}
          setStartDate={startDate => change({startDate})}
          state={{...draft, error: faults.discount}}
        />
        <Limits
          faults={faults.limits}
          isCombo={isCombo}
          limits={draft.limits}
          names={existingLimits}
          noExpired={draft.noExpired}
          onChange={(name, limit) => {
            // Copies the other limits too, since `change` would replace the whole record with this
            // single entry.
            change({limits: {...draft.limits, [name]: limit}});
            // Clears the mark on the edited limit only. The others keep theirs until the next
            // check.
            setFaults(current => ({...current, limits: {...current.limits, [name]: undefined}}));
          }}
          timesUsed={openedFields.used ?? 0}
        />
      </KeyboardForm>
      <ButtonBar onPress={save} text={t('promotion.edit_promotion')} testID="editDiscount_save" />
    </CustomSafeAreaView>
  );
}

/** Changes the discount on a menu item, then returns to its detail page. */
const EditDiscountMenu: Screen<{promotion?: RestPromotion}> = ({route: {params}}) => {
  // The schema only decides whether the form opens. `Editor` gets the promotion as it was passed,
  // not the result of the reading.
  const {promotion} = params;
  // A deep link can pass anything.
  return promotion && tryRead(promotionRecordSchema, promotion) ? (
    <Editor opened={promotion} />
  ) : (
    <Redirect to="promotionList" />
  );
};

const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white},
  form: {...Column.List, gap: Space.S24, padding: Space.S16},
  divider: {height: 1, backgroundColor: Gray[100]},
});

export default EditDiscountMenu;
