/*
 * Offers a button for each of the app's custom toasts, and one that hides the toast. A press first
 * puts sample data into the store and then shows the toast.
 */
import {eventLoanBorrowerCandidate} from '@/shared/lending/state/coLending';
import {useAppDispatch} from '@/store/hooks';
import {eventInsightAlert} from '@/store/state/insightAlert';
import {eventRestaurantPhotoSuggestion} from '@/store/state/restaurantPhotoSuggestion';
import {AppButton} from '@/ui/AppButton';
import {type CustomToast, customToast} from '@/ui/customToast';

import {Row} from './Section';

/**
 * `as const` keeps values such as "BOTTOM" as literal types instead of plain strings.
 */
const insight = {
  id: 'sample',
  title: 'ร้านของคุณยังไม่มีรูปเมนู',
  description: 'เพิ่มรูปให้ครบทุกเมนู ลูกค้าจะสั่งง่ายขึ้น',
  type: 'BOTTOM',
  primaryAction: {label: 'เพิ่มรูป', actionType: 'SURVEY'},
  secondaryAction: {label: 'ไว้ก่อน', actionType: 'DISMISS'},
} as const;

const hide = () => customToast.hide();

export function CustomToastSamples() {
  const dispatch = useAppDispatch();
  // The keys become the texts of the buttons, and their order is the order on the page.
  const toasts: Record<string, CustomToast> = {
    Hint: {type: 'insightToast', position: 'bottom'},
    'Hint at the top': {type: 'insightToast', position: 'top'},
    Survey: {type: 'insightSurvey', position: 'bottom'},
    Loan: {type: 'loanToast', position: 'bottom', onLater: hide, onApply: hide},
    'Store photo': {type: 'restaurantLogoToast', position: 'bottom'},
    'Permission error': {type: 'permissionErrorToast', position: 'bottom'},
  };
  const show = (toast: CustomToast) => {
    // Some of the toasts read their data from the store.
    dispatch(eventInsightAlert.setInsightData(insight));
    dispatch(eventLoanBorrowerCandidate.setLoanToastVisible(true));
    dispatch(eventRestaurantPhotoSuggestion.setSuggestionToastVisible(true));
    // Comes last, so that a toast finds its data in the store when it first renders. All three
    // dispatches run for each toast, whichever it reads.
    customToast.show(toast);
  };
  return (
    <Row>
      {Object.entries(toasts).map(([name, toast]) => (
        <AppButton key={name} mode="flat" onPress={() => show(toast)} text={name} />
      ))}
      <AppButton mode="flat" onPress={hide} text="Hide" />
    </Row>
  );
}
