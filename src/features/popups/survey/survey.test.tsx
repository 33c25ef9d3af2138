/*
 * Runs the survey from fetch to saved answers, with the app's store, the `Popup` component and a
 * test backend. The tests press and type by test ID, then compare what the backend saved and what
 * was tracked. Before each test, the session starts over and the survey is fetched and rendered,
 * so each one begins at the first question.
 */
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {store} from '@/app/store';
import {addTrackingSink} from '@/base/tracking';
import {stored} from '@/device/storage/index.memory';
import {shownAlerts} from '@/device/systemAlert/index.memory';
import {Popup} from '@/navigation/popups/Popup';
import {backend, runBackend} from '@/testing/backend';
import {flagsOn, startOverAt} from '@/testing/session';
import {until} from '@/testing/waiting';
import {askForOpinion, surveysOf} from '../../../../backend/world/surveys';
import {actionsCSatSurvey} from '../operations/cSatSurvey';

const {dispatch, getState} = store;

const tracked: string[] = [];
// Added once for all tests, so `tracked` is emptied before each test and never replaced. The
// pattern ignores case, to match both `impressQuestion` and `closeCSATSurvey`.
addTrackingSink({customTrackEvent: ({ec, ev}) => void (/survey|question/i.test(ec) && tracked.push(`${ec} ${ev}`))});

runBackend();
beforeEach(async () => {
  tracked.length = 0;
  await startOverAt(backend);
  flagsOn.add('csat-survey');
  // Must come before the fetch, which brings the survey into the app, and after the session's
  // start, since `shop` throws without a shop.
  askForOpinion(backend.world, shop().id);
  await dispatch(actionsCSatSurvey.getCSatSurvey());
  render(
    <Provider store={store}>
      <Popup />
    </Provider>,
  );
  await screen.findByTestId('cSatSurvey_submit');
});

function shop() {
  const {value} = getState().restaurant;
  if (!value) throw new Error('No shop is managed');
  return value;
}

const press = (id: string) => fireEvent.press(screen.getByTestId(`cSatSurvey_${id}`));
const enterText = (id: string, text: string) => fireEvent.changeText(screen.getByTestId(`cSatSurvey_${id}`), text);
const getSavedAnswers = () => surveysOf(backend.world).get(shop().id);
/** Waits first, since an earlier press counts as a double tap. */
const submit = async () => {
  await act(() => new Promise(resolve => setTimeout(resolve, 320)));
  press('submit');
};

it('the answers decide on the next question, and all are sent at the end', async () => {
  // Nothing is chosen yet, so the button is disabled and the title must stay at the first
  // question.
  press('submit');
  expect(screen.getByTestId('cSatSurvey_title')).toHaveTextContent('คุณพอใจกับแอปแค่ไหน (1/4)');
  press('choice_grade-5');
  // Replaces grade 5. The path shows it too: grade 2 leads to `problem`, while grade 5 leads
  // straight to `more`, as in the next test.
  press('choice_grade-2');
  await submit();
  press('choice_speed');
  // Doesn't clear `speed`, so both are saved, and only `other` has a text to send along.
  press('choice_other');
  enterText('other_other', 'ราคา');
  await submit();
  press('choice_daily');
  await submit();
  expect(screen.getByTestId('cSatSurvey_submit')).toHaveTextContent('ส่ง');
  enterText('comment', 'ขอบคุณ');
  await submit();
  await waitFor(() => expect(getState().popup.list).toEqual([]));
  expect(getSavedAnswers()).toEqual([
    {questionId: 'content', values: [{choiceId: 'grade-2', answer: 'แย่', additional: '2'}]},
    {
      questionId: 'problem',
      values: [
        {choiceId: 'speed', answer: 'ความเร็ว'},
        {choiceId: 'other', answer: 'อื่นๆ', additional: 'ราคา'},
      ],
    },
    {questionId: 'since', values: [{choiceId: 'daily', answer: 'ทุกวัน'}]},
    {questionId: 'more', values: [{choiceId: 'text', answer: 'ขอบคุณ'}]},
  ]);
  expect(getState().toast).toMatchObject({text: 'ขอบคุณสำหรับความคิดเห็นของคุณ'});
  // Four impressions, because no two successive questions are of the same kind.
  expect(tracked).toEqual([1, 2, 3, 4].map(position => `impressQuestion (${position}/4)`));
});

it('after a failure, the last answer can be changed, and all are sent again', async () => {
  press('choice_grade-5');
  await submit();
  enterText('comment', 'a');
  const endFault = backend.fail({operation: 'recordCSATAnswers', status: 500});
  await submit();
  // The alert shows that the failed request has been dealt with. Only then is the fault lifted and
  // the answer sent again.
  await act(() => until(() => shownAlerts.length > 0));
  endFault();
  // The field is still there, because a failure leaves the survey open at its last question.
  enterText('comment', 'b');
  await submit();
  await waitFor(() => expect(getState().popup.list).toEqual([]));
  // The array's length is compared too, so the rating must be sent again with the comment, and
  // neither may appear twice.
  expect(getSavedAnswers()).toMatchObject([{questionId: 'content'}, {questionId: 'more', values: [{answer: 'b'}]}]);
});

it("a shop that closes the survey isn't asked again for some days", async () => {
  press('close');
  await waitFor(() => expect(getState().popup.list).toEqual([]));
  // The popup closes without waiting for the date to be stored, so the test waits for that
  // separately.
  await until(() => stored.has('disableGetCSatSurvey'));
  // The backend still has no answer from this shop, so it is the stored date that stops the survey
  // here.
  expect(await dispatch(actionsCSatSurvey.getCSatSurvey())).toBeUndefined();
  expect(tracked.at(-1)).toBe('closeCSATSurvey (1/4)');
  expect(getSavedAnswers()).toEqual([]);
});
