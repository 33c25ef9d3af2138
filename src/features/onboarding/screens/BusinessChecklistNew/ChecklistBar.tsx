import {Images} from '@/ui/images/Images';

const drawBar = (Bar: typeof Images.ProgressbarStartingPoint) => <Bar width="100%" height={40} />;

const emptyBar = drawBar(Images.ProgressbarStartingPoint);
const fullBarOfFour = drawBar(Images.ProgressbarCompleteFourStep);

/** The bars for 3 and 4 tasks. `byDoneCount`: for 0, 1 and more finished tasks. `otherwise`: for a wrong number. */
const bars = new Map([
  [
    3,
    {
      byDoneCount: [
        emptyBar,
        drawBar(Images.ProgressbarOneThirdStep),
        drawBar(Images.ProgressbarTwoThirdStep),
        drawBar(Images.ProgressbarCompleteThreeStep),
      ],
      otherwise: emptyBar,
    },
  ],
  [
    4,
    {
      byDoneCount: [
        emptyBar,
        drawBar(Images.ProgressbarOneFourthStep),
        drawBar(Images.ProgressbarTwoFourthStep),
        drawBar(Images.ProgressbarThreeFourthStep),
        fullBarOfFour,
      ],
      otherwise: fullBarOfFour,
    },
  ],
]);

type Props = {current: number; totalChecklist: number};

/** A progress bar with a part for each task. */
export function ChecklistBar({current: doneCount, totalChecklist: taskCount}: Props) {
  const pictures = bars.get(taskCount);
  return pictures && (pictures.byDoneCount[doneCount] ?? pictures.otherwise);
}
