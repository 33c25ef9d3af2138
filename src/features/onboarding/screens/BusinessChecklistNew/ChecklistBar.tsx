import {Images} from '@/ui/images/Images';

const drawBar = (Bar: typeof Images.ProgressbarStartingPoint) => <Bar width="100%" height={40} />;

const emptyBar = drawBar(Images.ProgressbarStartingPoint);

/**
 * The pictures of the bar, by the number of tasks. `steps`: the picture for each number of finished tasks. `fallback`:
 * the picture for any other number.
 */
const bars = new Map([
  [
    3,
    {
      steps: [
        emptyBar,
        drawBar(Images.ProgressbarOneThirdStep),
        drawBar(Images.ProgressbarTwoThirdStep),
        drawBar(Images.ProgressbarCompleteThreeStep),
      ],
      fallback: emptyBar,
    },
  ],
  [
    4,
    {
      steps: [
        emptyBar,
        drawBar(Images.ProgressbarOneFourthStep),
        drawBar(Images.ProgressbarTwoFourthStep),
        drawBar(Images.ProgressbarThreeFourthStep),
      ],
      fallback: drawBar(Images.ProgressbarCompleteFourStep),
    },
  ],
]);

type Props = {current: number; totalChecklist: number};

/** A progress bar with a part for each task. */
export function ChecklistBar({current, totalChecklist}: Props) {
  const bar = bars.get(totalChecklist);
  return bar && (bar.steps[current] ?? bar.fallback);
}
