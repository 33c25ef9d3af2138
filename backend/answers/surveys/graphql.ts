import {surveysOf} from '../../world/surveys';
import {businessFor} from '../access';
import {type Context, type GraphqlAnswers, Refusal} from '../types';

const grades = ['แย่มาก', 'แย่', 'เฉยๆ', 'ดี', 'ดีมาก'];

/** After a good grade, the survey skips the questions about problems. */
const questions = [
  {
    // How content the user is.
    questionId: 'content',
    name: 'คุณพอใจกับแอปแค่ไหน',
    isFirst: true,
    isRequired: true,
    questionType: 'QUESTION_TYPE_RATING',
    choices: grades.map((name, index) => ({
      choiceId: `grade-${index + 1}`,
      name,
      seq: index + 1,
      nextQuestion: index < 3 ? 'problem' : 'more',
    })),
  },
  {
    // Asks which parts of the app should improve.
    questionId: 'problem',
    name: 'อะไรที่ควรปรับปรุง',
    isRequired: true,
    questionType: 'QUESTION_TYPE_CHECKBOX',
    choices: [
      {choiceId: 'speed', name: 'ความเร็ว', nextQuestion: 'since'},
      {choiceId: 'sound', name: 'เสียงแจ้งเตือน', nextQuestion: 'since'},
      {choiceId: 'other', name: 'อื่นๆ', hasTextBox: true, placeholderTextBox: 'โปรดระบุ', nextQuestion: 'since'},
    ],
  },
  {
    // How often the problem occurs.
    questionId: 'since',
    name: 'พบปัญหานี้บ่อยแค่ไหน',
    isRequired: true,
    questionType: 'QUESTION_TYPE_RADIO',
    choices: [
      {choiceId: 'daily', name: 'ทุกวัน', nextQuestion: 'more'},
      {choiceId: 'seldom', name: 'นานๆ ครั้ง', nextQuestion: 'more'},
    ],
  },
  {
    // Whether the user wants to add something.
    questionId: 'more',
    name: 'มีอะไรอยากบอกเราอีกไหม',
    isRequired: false,
    questionType: 'QUESTION_TYPE_TEXTBOX',
    choices: [{choiceId: 'text', placeholderTextBox: 'เขียนที่นี่'}],
  },
];

const answers: GraphqlAnswers = {
  My: {
    survey: (_: unknown, {businessId}: {businessId: number}, context: Context) => {
      const {id} = businessFor(context, businessId);
      return {
        businessId,
        // Shops without a list have no survey. An empty list waits for answers.
        checkCSATQuestions: {isSurveyNeeded: surveysOf(context.world).get(id)?.length === 0},
        getCSATQuestions: {questions, totalQuestion: questions.length},
      };
    },
  },
  Mutation: {
    recordCSATAnswers: (_: unknown, {in: sent}: {in: {businessId: number; answers: unknown[]}}, context: Context) => {
      const {id} = businessFor(context, sent.businessId);
      if (sent.answers.length === 0) {
        throw new Refusal(400, 'No answers');
      }
      surveysOf(context.world).set(id, sent.answers);
      return {state: 'RECORDED'};
    },
  },
};

export default answers;
