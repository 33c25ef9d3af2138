import {navigationRef} from './navigate';

// A form with unsaved input asks staff before it closes (`BackConfirmGuard`). The next screen must not open before they
// agree. So code that leaves a page calls its steps by `runWithUnsavedCheck`, which the form can stop and repeat:
// `runWithUnsavedCheck(popToHome, () => navigate('order'))`

/** The steps of `runWithUnsavedCheck` or `runWithoutUnsavedCheck`. */
type Run = {
  /** Calls all steps again, from the first one. */
  restart: () => void;
  /** True once a form has stopped the steps to ask staff about its unsaved input. */
  isStopped: boolean;
  /** Route keys of the forms that staff have agreed to leave. With "all" no form asks. */
  formsToLeave: Set<string> | 'all';
};

let currentRun: Run | undefined;

function callSteps(run: Run, steps: (() => unknown)[]) {
  const outerRun = currentRun;
  const stateBefore = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  currentRun = run;
  try {
    for (const step of steps) if (!run.isStopped) step();
  } finally {
    currentRun = outerRun;
  }
  if (!run.isStopped || !stateBefore) return;
  // A form has stopped the steps: close the screens that they have opened above it.
  if (navigationRef.getRootState() !== stateBefore) navigationRef.reset(stateBefore);
}

/**
 * Calls the steps in turn. If one would close a form with unsaved input, the form asks staff, and the other steps don't
 * run. Once staff agree to leave the form, all steps run again.
 */
export function runWithUnsavedCheck(...steps: (() => unknown)[]) {
  const formsToLeave = new Set<string>();
  const restart = () => callSteps({restart, isStopped: false, formsToLeave}, steps);
  // Within a step of another run, these steps belong to it: a form stops both, and both start again together.
  if (currentRun) callSteps(currentRun, steps);
  else restart();
}

/** Calls a step that may close forms with unsaved input, such as after a save. They don't ask staff. */
export function runWithoutUnsavedCheck(step: () => unknown) {
  callSteps({restart: () => {}, isStopped: false, formsToLeave: 'all'}, [step]);
}

/** True if a form may ask staff before it closes. `form`: the key of its route. */
export const canHoldNavigation = (form: string) =>
  !currentRun || (currentRun.formsToLeave !== 'all' && !currentRun.formsToLeave.has(form));

/**
 * For a form that asks staff: stops the steps of `runWithUnsavedCheck`. Returns a function that calls them again and
 * lets the form close, or undefined if no steps are running. `form`: the key of its route.
 */
export function holdNavigation(form: string): (() => void) | undefined {
  if (!currentRun || currentRun.formsToLeave === 'all') return undefined;
  const {restart, formsToLeave} = currentRun;
  currentRun.isStopped = true;
  return () => {
    formsToLeave.add(form);
    restart();
  };
}
