/*
 * Builds progress bars with a factory: `createProgressBar` fixes the numbers of steps, and the
 * component it returns works out the positions on each render. The grey track is drawn first, the
 * coloured part over it, and the circles on top, where they hide the line's ends.
 */
import Svg, {Circle, G, Path} from 'react-native-svg';

import type {SvgProps} from '../svgProps';
import {Gray, Orange} from '../tokens';

/**
 * Centres of the first and last circle in a view box 360 wide, which leaves 24 at either side.
 */
const START = 24;
const END = 336;

/**
 * Both signs are drawn around 0, 0, since each step's group moves the origin to the centre of its
 * circle.
 */
const TICK = 'm-5 .3 3.4 3.4 6.4-7';
const FLAG = 'M-3.5 6.5v-12.5l8.5 3.4-8.5 3.6';

/** A line with a circle for each step, and a flag on the last one. Finished steps are in `color`. */
const createProgressBar = (done: number, total: number) =>
  function ProgressBar({color = Orange[600], ...rest}: SvgProps) {
    // One more stop than steps, because the start counts too: a `total` of 3 gives 24, 128, 232
    // and 336. `total` must be above 0 and `done` at most `total`, or the path gets no valid
    // number.
    const stops = Array.from({length: total + 1}, (_, index) => START + ((END - START) * index) / total);
    return (
      <Svg viewBox="0 0 360 40" fill="none" aria-hidden {...rest}>
        <G strokeWidth={6} strokeLinecap="round">
          <Path d={`M${START} 20H${END}`} stroke={Gray[75]} />
          <Path d={`M${START} 20H${stops[done]}`} stroke={color} />
        </G>
        {stops.map((x, index) => {
          // The start is reached even with `done` at 0.
          const isReached = index <= done;
          const isStart = index === 0;
          const sign = index === total ? FLAG : TICK;
          return (
            <G key={x} transform={`translate(${x} 20)`}>
              <Circle r={isStart ? 7 : 12} fill={isReached ? color : Gray[100]} />
              {!isStart && (
                <Path d={sign} stroke={Gray.white} strokeWidth={2.2} strokeLinecap="round" strokeLinejoin="round" />
              )}
            </G>
          );
        })}
      </Svg>
    );
  };

export const ProgressbarStartingPoint = createProgressBar(0, 1);
export const ProgressbarOneThirdStep = createProgressBar(1, 3);
export const ProgressbarTwoThirdStep = createProgressBar(2, 3);
export const ProgressbarCompleteThreeStep = createProgressBar(3, 3);
export const ProgressbarOneFourthStep = createProgressBar(1, 4);
export const ProgressbarTwoFourthStep = createProgressBar(2, 4);
export const ProgressbarThreeFourthStep = createProgressBar(3, 4);
export const ProgressbarCompleteFourStep = createProgressBar(4, 4);
