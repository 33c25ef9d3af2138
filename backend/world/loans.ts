import {Refusal} from '../answers/types';
import {shelf, type World} from './world';

/** How far the bank is with a shop that it may lend to. */
export type BankStep = 'NEW' | 'WAIT_FOR_PROCESS' | 'PROCESSED';

interface Loans {
  bank?: {candidateId: string; step: BankStep; creditLine: number};
  /** The platform's own lender. */
  platform?: {candidateId: string; offerId: string; amount: number; overdue: number};
  /** What the shop has yet to pay back. */
  debt?: {amount: number; dueDate: number};
}

/** By business id. */
const shelves = shelf(() => new Map<number, Loans>());

/** The offers and debts of a business. Nobody lends to it until a situation says so. */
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

/** The bank has looked at the shop's data: it takes the application now. */
export function bankDecides(world: World, businessId: number) {
  const {bank} = loansOf(world, businessId);
  if (!bank || bank.step === 'PROCESSED') {
    throw new Refusal(409, 'The bank has nothing to decide for this shop');
  }
  bank.step = 'PROCESSED';
}
