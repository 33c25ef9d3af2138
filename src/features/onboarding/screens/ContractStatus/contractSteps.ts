import {CONTRACT_STATE, E_CONTRACT_STATE} from '@/base/constants/businesses';
import {APPROVED, DRAFT_STATE} from '@/shared/finance/contractStates';

const {
  DRAFT,
  OPS_REJECTED,
  VALIDATING,
  ACCT_REJECTED,
  ACCOUNT_VALIDATING,
  APPLYING_E_PAYMENT,
  WAITING_E_PAYMENT,
  WAITING,
} = CONTRACT_STATE;

const allSteps = [
  DRAFT,
  OPS_REJECTED,
  VALIDATING,
  ACCT_REJECTED,
  ACCOUNT_VALIDATING,
  APPLYING_E_PAYMENT,
  WAITING_E_PAYMENT,
  WAITING,
  CONTRACT_STATE.APPROVED,
] as const;
type ContractStep = (typeof allSteps)[number];

/** Steps that only a rejected contract has. */
const rejections: readonly string[] = [OPS_REJECTED, ACCT_REJECTED];

/** The states in which a contract has reached a step. In others, such as `OPS_REJECTED`, no step shows as reached. */
const statesByStep: [step: ContractStep, states: readonly string[]][] = [
  [DRAFT, DRAFT_STATE],
  [
    VALIDATING,
    [
      VALIDATING,
      E_CONTRACT_STATE.SALE_APPROVING,
      E_CONTRACT_STATE.SALE_REJECTED,
      E_CONTRACT_STATE.INFORMATION_VALIDATING,
    ],
  ],
  [ACCOUNT_VALIDATING, [ACCOUNT_VALIDATING, E_CONTRACT_STATE.ACCOUNT_VALIDATING]],
  [WAITING_E_PAYMENT, [WAITING_E_PAYMENT, APPLYING_E_PAYMENT, E_CONTRACT_STATE.WAITING_APPROVAL]],
  [CONTRACT_STATE.APPROVED, APPROVED],
];

/** Returns the steps of a contract up to its approval, and whether it has reached them. */
export function contractSteps(state: string) {
  const steps = allSteps.filter(step => !rejections.includes(step) || step === state);
  const [reachedStep] = statesByStep.find(([, states]) => states.includes(state)) ?? [];
  const reachedIndex = steps.findIndex(step => step === reachedStep);
  return steps.map((step, index) => ({step, isReached: index <= reachedIndex}));
}
