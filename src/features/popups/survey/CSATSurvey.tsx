import {useEffect, useEffectEvent} from 'react';
import {ScrollView, StyleSheet} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {SurveyAnswerInput} from '@/services/graphql/types.generated';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {actionsStorage} from '@/store/operations/storage';
import {PopupName} from '@/store/state/popup';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {actionsToast} from '@/ui/operations/toast';
import {SheetTitle} from '@/ui/SheetTitle';
import {Gray, Space} from '@/ui/tokens';

import {actionsCSatSurvey} from '../operations/cSatSurvey';
import {QuestionBody} from './questionBodies';
import {canBeAnswered} from './questions';
import {trackImpressQuestion, tractClickCloseSurvey} from './surveyTracker';
import {useSurveyProgress} from './useSurveyProgress';

/** Closes the survey. Does nothing if the user has closed it already, since another popup may be in front then. */
const closeSurvey = (): AppThunk => (dispatch, getState) => {
  if (getState().popup.list[0] === PopupName.cSatSurvey) dispatch(actionsPopup.close());
};

/** Closes the survey. The app asks this shop again after some days. */
const refuseSurvey = (): AppThunk => (dispatch, getState) => {
  const {restaurant, storage} = getState();
  const publicId = restaurant.value?.businessInformation?.publicId;
  if (publicId) {
    const closed = {...storage.disableGetCSatSurvey, [publicId]: new Date()};
    fireAndForget(dispatch(actionsStorage.set('disableGetCSatSurvey', closed)));
  }
  dispatch(closeSurvey());
};

function useRecordSurvey() {
  const dispatch = useAppDispatch();
  return useOneAtATime(async (answers: SurveyAnswerInput[]) => {
    const [, failure] = await execPromise(dispatch(actionsCSatSurvey.recordCSatAnswer(answers)));
    if (failure) return;
    dispatch(closeSurvey());
    dispatch(actionsToast.show(t('cSatSurvey.thankyou'), <Icon name="CheckCircleTransparent" color={Gray.white} />));
  });
}

/** Asks how satisfied the shop is, one question after the other, and sends all answers at the end. */
export default function CSATSurvey() {
  const dispatch = useAppDispatch();
  const [sendAnswers, isSending] = useRecordSurvey();
  const {question, setQuestion, progress, isLast, canSubmit, submit} = useSurveyProgress(sendAnswers);

  const close = () => {
    tractClickCloseSurvey(progress);
    dispatch(refuseSurvey());
  };

  return (
    <ModalBottomSheet scrollsInside visible disableOnDismiss>
      <SheetTitle onClose={close} testID="cSatSurvey" text={`${question?.name ?? ''} ${progress}`} />
      {question && canBeAnswered(question) && (
        <ScrollView key={question.questionType} contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
          <ImpressionTracker progress={progress} />
          <QuestionBody question={question} onChange={setQuestion} />
        </ScrollView>
      )}
      <AppButton
        // Otherwise a double tap would skip the next question.
        delay={300}
        disabled={isSending || !canSubmit}
        onPress={submit}
        text={t(isLast ? 'cSatSurvey.submit' : 'cSatSurvey.next')}
        testID="cSatSurvey_submit"
      />
    </ModalBottomSheet>
  );
}

/** One impression for successive questions of the same kind, since their `key` is the same. */
function ImpressionTracker({progress}: {progress: string}) {
  const track = useEffectEvent(() => trackImpressQuestion(progress));
  useEffect(() => track(), []);
  return null;
}

const styles = StyleSheet.create({body: {gap: Space.S12, paddingVertical: Space.S12}});
