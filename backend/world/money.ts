import type {Business} from './businesses';
import {shelf, type World} from './world';

/** A contract between a business and the platform. The fields have the names of the platform's contract system. */
export interface Contract {
  public_id: string;
  /** Subject of the contract: the platform's fees, electronic payments, or something else. */
  type: 'gp-contract' | 'E_PAYMENT' | 'OTHER';
  title: string;
  state: string;
  contract_number: string;
  contract_submission_time: string;
  reject_reasons?: Record<string, string>;
  /** Names of pages on the platform's web site. */
  resubmitPage?: string;
  downloadPage?: string;
}

interface Finances {
  /** In baht. */
  adCredit: number;
  adStatus: string;
  contracts: Contract[];
  /** The contract about fees has new terms, which the shop hasn't accepted yet. */
  newTerms?: {isMandatory: boolean};
  /** Id of the offer to buy goods for the kitchen and pay later. */
  payLaterId?: string;
  /** Status of the shop's registration for the platform's wallet. */
  wallet?: 'CORVI_PAY_APPROVED' | 'CORVI_PAY_PENDING' | 'CORVI_PAY_REJECTED';
}

/** `financesByShop(world)` returns the credits, contracts and offers of the shops, by business id. */
const financesByShop = shelf(() => new Map<number, Finances>());

/** At first a business has no ads, contracts and offers: situations add them. */
export function moneyOf(world: World, businessId: number): Finances {
  const byShop = financesByShop(world);
  const finances = byShop.get(businessId) ?? {adCredit: 0, adStatus: 'NEVER_ACTIVE', contracts: []};
  byShop.set(businessId, finances);
  return finances;
}

export const contract = (
  businessId: number,
  type: Contract['type'],
  state: string,
  rest: Partial<Contract> = {},
): Contract => ({
  public_id: `${type}-${businessId}`,
  type,
  title: {'gp-contract': 'สัญญาค่าบริการ GP', E_PAYMENT: 'สัญญารับชำระเงินออนไลน์', OTHER: 'สัญญาเช่าอุปกรณ์'}[type],
  state,
  contract_number: `C${businessId}`,
  contract_submission_time: '2026-01-15T09:30:00Z',
  ...rest,
});

/** Data for payments between the platform and a business. */
export const billingOf = ({id, businessInformation: {name, owner}}: Business) => ({
  id: String(id),
  billingId: `B${id}`,
  active: true,
  isValidated: true,
  customer: {name: owner.name, phone: '0812345678', position: 'เจ้าของร้าน', email: owner.email},
  invoiceAddress: {
    id: String(id),
    name: name.primary,
    address: '99/1 ถนนสุขุมวิท กรุงเทพฯ 10110',
    phone: '0812345678',
    email: owner.email,
    taxId: '1234567890123',
    customerType: 'INDIVIDUAL',
  },
  bankAccount: {
    id: String(id),
    name: owner.name,
    accountNumber: `123-4-5${id}-6`,
    branch: 'สุขุมวิท',
    bankName: 'ธนาคารตัวอย่าง',
    bankIdCode: '999',
    branchCode: '0001',
  },
  payoutPolicy: 'DAILY',
});
