/*
 * Shows the step in which a complaint can be appealed, and opens the support chat for it. A press
 * runs `openAppealChat`, which fetches the order, makes sure that the same complaint is still in
 * the store, and only then starts the chat. Leaving the chat reloads the complaint, and the button
 * stays disabled during that reload.
 */
import {StyleSheet, View} from 'react-native';
import {failIfPageChanges} from '@/base/failIfPageChanges';
import {fireAndForget} from '@/base/fireAndForget';
import {useOneAtATime} from '@/base/useOneAtATime';
import {useReviseAppealComplain} from '@/config/flags';
import {formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {getOrderDetail} from '@/shared/orders/orderRecord';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {selectUserId} from '@/store/selectUserId';
import type {AppThunk} from '@/store/types';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Spinner} from '@/ui/Spinner';
import {FontSize, Gray, Space} from '@/ui/tokens';
import {selectAppealChatData} from '../../appealPreChat';
import {ComplainDetailEventCategory, trackAppealComplainDetailPress} from '../../complainTracking';
import {actionsAppealDetail} from '../../operations/appealDetail';
import {actionsAppeals} from '../../operations/appeals';
import type {ComplainDetail} from '../../state/appealDetail';
import {DATE_TIME} from './dateTime';

/** Opens the chat with support in which the shop appeals. */
const openAppealChat =
  ({roamlyOrderId, orderId}: ComplainDetail, restaurant: Business | undefined): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Comes before the checks, so a press is tracked even if no chat opens.
    if (roamlyOrderId) trackAppealComplainDetailPress(ComplainDetailEventCategory.APPEAL_BUTTON, roamlyOrderId);
    const userId = selectUserId(getState());
    // Ends quietly: without a user, shop or order id, the press has no visible result.
    if (!userId || !restaurant || !orderId) return;
    const ids = {userId, businessId: restaurant.businessInformation.id, orderId: Number(orderId)};
    // Rejects if staff go to another page while the order loads, so nothing below runs and no chat
    // covers that page.
    const order = await failIfPageChanges(() => getOrderDetail(ids));
    // A deep link may have opened another complaint in this screen meanwhile.
    if (getState().appealDetail.complainDetail?.roamlyOrderId !== roamlyOrderId) return;
    // Calls `getState()` again, since the state may have changed while the order was loading.
    const preChatData = selectAppealChatData(getState(), roamlyOrderId);
    // Staff may have appealed in the chat.
    const onLeave = () => {
      // Two separate reloads: this one updates the button and steps of the open complaint, the
      // next one its badge in the list. Neither waits for the other, so one failure doesn't
      // prevent the other reload.
      fireAndForget(dispatch(actionsAppealDetail.getComplainDetail(roamlyOrderId)));
      fireAndForget(dispatch(actionsAppeals.getComplains(restaurant.businessInformation.publicId, true)));
    };
    startSalesforceChat({useCase: 'APPEAL', restaurant, order, preChatData, onLeave});
  };

type Props = {complain: ComplainDetail; isLatest: boolean};

/** Says until when the shop can appeal, with a button for it. */
export function AppealableStep({complain, isLatest}: Props) {
  const dispatch = useAppDispatch();
  const isNewDesign = useReviseAppealComplain();
  const {appealableUntil, isAppealable} = complain;
  // After the chat, the complaint reloads.
  const isLoading = useAppSelector(state => state.appealDetail.isFetching);
  const shop = useRestaurant();
  // `isOpening` covers the time until the order has come and the chat is started, and shows the
  // spinner. `isLoading` is a different wait, for the complaint itself, and disables the button.
  const [appeal, isOpening] = useOneAtATime(() => dispatch(openAppealChat(complain, shop)));
  // Text and button have separate conditions. The deadline needs the latest step and a date, the
  // button only `isAppealable`, so an appealable complaint without a deadline shows the button
  // alone.
  return (
    <View style={!isNewDesign && styles.row}>
      <Spinner visible={isOpening} />
      {isLatest && appealableUntil ? (
        <AppText color={Gray[700]} style={styles.text}>
          {t('appeals.remedy.appealable.description', {date: formatDate(appealableUntil, DATE_TIME)})}
        </AppText>
      ) : null}
      {isAppealable && (
        <AppButton
          disabled={isLoading}
          mode={isNewDesign ? 'secondary' : 'flat'}
          size="small"
          textStyle={FontSize.S14}
          text={t('order.finishClaimedBanner.actionAppeal')}
          onPress={() => appeal()}
          style={isNewDesign && styles.ownRow}
          testID="appealDetail_appeal"
        />
      )}
    </View>
  );
}

/**
 * `row` puts the button beside the text, which shrinks and wraps to leave room for it. In the new
 * design, `row` is off and `ownRow` places the button below, at the left and only as wide as its
 * content.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
  text: {flexShrink: 1},
  ownRow: {alignSelf: 'flex-start', marginTop: Space.S8},
});
