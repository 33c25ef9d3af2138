import {Images} from '@/ui/images/Images';

const draw = (Bar: typeof Images.ProgressbarStartingPoint) => <Bar width="100%" height={40} />;

const start = draw(Images.ProgressbarStartingPoint);

/** By how many tasks there are: a picture for each number of them done, and one for what is no such number. */
const bars = new Map([
  [
    3,
    {
      steps: [
        start,
        draw(Images.ProgressbarOneThirdStep),
        draw(Images.ProgressbarTwoThirdStep),
        draw(Images.ProgressbarCompleteThreeStep),
      ],
      other: start,
    },
  ],
  [
    4,
    {
      steps: [
        start,
        draw(Images.ProgressbarOneFourthStep),
        draw(Images.ProgressbarTwoFourthStep),
        draw(Images.ProgressbarThreeFourthStep),
      ],
      other: draw(Images.ProgressbarCompleteFourStep),
    },
  ],
]);

type Props = {current: number; totalChecklist: number};

/** The way to the missions: a stop for each task. */
export function ChecklistBar({current, totalChecklist}: Props) {
  const bar = bars.get(totalChecklist);
  return bar && (bar.steps[current] ?? bar.other);
}
