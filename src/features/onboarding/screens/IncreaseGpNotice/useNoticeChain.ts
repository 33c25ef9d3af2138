import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {dateLib} from '@/i18n/dates';
import {TGenPopupActionType} from '@/services/graphql/enums';
import {type GpNotice, useAcknowledgeNoticePopupMutation} from '@/shared/gp-notices/noticePopup';
import {shouldShowNextGpPopup} from '@/shared/gp-notices/shouldShowNextGpPopup';
import {getStore} from '@/store/current';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** Lets the user see that one notice closes before the next one opens. */
const NOTICE_GAP_MS = 500;

/** Returns the button handlers for the first notice. After an answer, the next notice opens on a screen of its own. */
export function useNoticeChain([notice, ...rest]: GpNotice[]) {
  const {dispatch, getState} = getStore();
  const leave = useLeaveScreen();
  const [acknowledgeNotice] = useAcknowledgeNoticePopupMutation();

  /** Leaves the page, and lets the popups show that have waited for the notices. */
  const closeNotices = () => {
    leave();
    dispatch(actionsPopup.setDisable(false, 'notices'));
  };
  const showNext = () => {
    const [next] = rest;
    if (!next || !shouldShowNextGpPopup(getState().storage.seenNoticePopupIdDate, next)) {
      closeNotices();
      return;
    }
    leave();
    setTimeout(() => navigate('increaseGpNotice', {popupData: rest}), NOTICE_GAP_MS);
  };

  const [acknowledge, isAcknowledging] = useOneAtATime(async () => {
    if (!notice?.gpContractId || !notice.businessIds) return;
    const {popupId, gpContractId, businessIds} = notice;
    const {data} = await acknowledgeNotice({
      in: {popupId, actionType: TGenPopupActionType.Acknowledge, gpContractId, businessIds},
    });
    if (data?.recordPopupAction?.isSuccess) showNext();
    else closeNotices();
  });

  const [putOff, isPuttingOff] = useOneAtATime(async () => {
    if (!notice) return;
    const {seenNoticePopupIdDate: putOffDates} = getState().storage;
    const key = `${notice.gpContractId}_${notice.popupId}`;
    const newDates = {...putOffDates, [key]: dateLib().startOf('day').toDate()};
    const [, failure] = await execPromise(dispatch(actionsStorage.set('seenNoticePopupIdDate', newDates)));
    if (!failure) showNext();
  });
  return {acknowledge, putOff, showNext, isBusy: isAcknowledging || isPuttingOff};
}
