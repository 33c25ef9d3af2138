import {Refusal} from '../answers/types';
import {shelf, type World} from './world';

/** The bank offers a loan, then checks the shop's data, then accepts the application. */
export type BankStep = 'NEW' | 'WAIT_FOR_PROCESS' | 'PROCESSED';

interface Loans {
  bank?: {candidateId: string; step: BankStep; creditLine: number};
  /** Offer of the platform's own lender. */
  platform?: {candidateId: string; offerId: string; amount: number; overdue: number};
  debt?: {amount: number; dueDate: number};
}

/** `shelves(world)` returns the world's loans, by business id. */
const shelves = shelf(() => new Map<number, Loans>());

/** At first a business has no loans and offers: situations add them. */
export function loansOf(world: World, businessId: number): Loans {
  const kept = shelves(world);
  const loans = kept.get(businessId) ?? {};
  kept.set(businessId, loans);
  return loans;
}

export const bankOffer = (businessId: number, step: BankStep) => ({
  candidateId: `bank-${businessId}`,
  step,
  creditLine: 100_000,
});

export const platformOffer = (businessId: number, overdue = 0) => ({
  candidateId: `platform-${businessId}`,
  offerId: `offer-${businessId}`,
  amount: 50_000,
  overdue,
});

/** The bank has checked the shop's data, so the shop can complete its application. */
export function bankDecides(world: World, businessId: number) {
  const {bank} = loansOf(world, businessId);
  if (!bank || bank.step === 'PROCESSED') {
    throw new Refusal(409, 'The bank has nothing to decide for this shop');
  }
  bank.step = 'PROCESSED';
}
