/*
 * Checks which steps each state marks as reached. Reaching a step includes all before it, while
 * "waiting", a rejection by ops or an empty state marks none; only the rejection adds an eighth
 * step.
 */
import {contractSteps} from './contractSteps';

test.each([
  ['draft', 'draft'],
  ['SALE_REJECTED', 'draft validating'],
  ['applying_e_payment', 'draft validating account_validating applying_e_payment waiting_e_payment'],
  ['APPROVED', 'draft validating account_validating applying_e_payment waiting_e_payment waiting approved'],
  ['waiting', ''],
  ['ops_rejected', ''],
  ['', ''],
])('a contract in the state "%s" has reached "%s"', (state, reached) => {
  const steps = contractSteps(state);
  const names = steps.filter(({isReached}) => isReached).map(({step}) => step);
  expect([names.join(' '), steps.length]).toEqual([reached, state === 'ops_rejected' ? 8 : 7]);
});
