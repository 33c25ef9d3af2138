import type {Account} from '../answers/types';
import {privacyConsents, terms} from './consents';
import {systemRoles} from './permissions';

export interface Person extends Account {
  name: string;
  emailVerifiedTime: number | null;
  /** The person gets the sales report in messages from the platform's chat account. */
  hasChatReport?: boolean;
  shouldChangePassword: boolean;
  orderNotificationSound: string;
  testingMode: boolean;
  subscribeMonthlyReport: boolean;
  subscribeWeeklyReport: boolean;
  acceptDailyBalanceReport: boolean;
  deletionRequestTime: number | null;
  /** New e-mail address or phone number. It takes effect when the person opens the link in the latest mail. */
  mailedLink?: {email: string} | {phoneNumber: string};
  /** The latest sales report that the person got by mail. */
  mailedReport?: {businessIds: number[]; startDate: string; endDate: string};
  acceptedTerms: number[];
  /** Answers to the personal-data consents, by key. */
  privacy: Record<string, {accepted: boolean; time: number}>;
}

export interface Role {
  id: string;
  namespaceId: string;
  name: string;
  permissions: string[];
}

export interface Employee {
  userId: number;
  name: string;
  roleId: string;
  email: string | null;
  phone: string | null;
  pin: string;
  /** Null: all businesses of the namespace. */
  businessIds: number[] | null;
}

export interface Invitation extends Omit<Employee, 'userId'> {
  id: string;
  /** The new employee's login: this address or `userPhone`. `email` and `phone` are contact data. */
  userEmail: string | null;
  userPhone: string | null;
}

/** The businesses of one owner, with their staff and roles. */
export interface Namespace {
  id: string;
  name: string;
  roles: Role[];
  employees: Employee[];
  invitations: Invitation[];
}

export const namespaceId = (number: number) => String(number).padStart(30, '0');

/** Id of the namespace for the standard roles. */
const SYSTEM = namespaceId(0);

export const systemRoleList: Role[] = Object.entries(systemRoles).map(([name, permissions], index) => ({
  id: String(index + 1),
  namespaceId: SYSTEM,
  name,
  permissions,
}));

const roleId = (name: keyof typeof systemRoles) => systemRoleList.find(role => role.name === name)?.id ?? '';

export const PASSWORD = 'merchant1';

const person = (id: number, name: string, email: string, phoneNumber: string): Person => ({
  id,
  name,
  email,
  phoneNumber,
  password: PASSWORD,
  emailVerifiedTime: Date.UTC(2024, 0, 15),
  shouldChangePassword: false,
  orderNotificationSound: 'ORDER',
  testingMode: false,
  subscribeMonthlyReport: true,
  subscribeWeeklyReport: false,
  acceptDailyBalanceReport: true,
  deletionRequestTime: null,
  acceptedTerms: terms.map(({id}) => id),
  // Users give the consent for lending partners when they ask for a loan.
  privacy: Object.fromEntries(
    privacyConsents
      .filter(({key}) => key !== 'omx-co-lending-data-sharing')
      .map(({key}) => [key, {accepted: true, time: Date.UTC(2024, 0, 15)}]),
  ),
});

/** All invited people get an account and become employees. */
export function acceptInvitations(users: Person[], namespaces: Namespace[], nextId: () => number) {
  for (const namespace of namespaces) {
    for (const {id: _, userEmail, userPhone, ...job} of namespace.invitations.splice(0)) {
      const userId = nextId();
      users.push(person(userId, job.name, userEmail ?? '', userPhone?.replace('+66', '0') ?? ''));
      namespace.employees.push({...job, userId});
    }
  }
}

export const makePeople = (): Person[] => [
  person(101, 'สมชาย ใจดี', 'owner@example.com', '0811111101'),
  person(102, 'มาลี รุ่งเรือง', 'chain@example.com', '0811111102'),
  person(103, 'น้ำฝน แก้วใส', 'cashier@example.com', '0811111103'),
  person(104, 'วิชัย ตั้งตรง', 'mart@example.com', '0811111104'),
  person(105, 'ปริมา ครัวดี', 'kitchen@example.com', '0811111105'),
  person(106, 'ธนา มั่นคง', 'manager@example.com', '0811111106'),
];

/** The PIN is any four digits. */
const employee = (
  userId: number,
  name: string,
  role: keyof typeof systemRoles,
  businessIds: number[] | null = null,
): Employee => ({userId, name, roleId: roleId(role), email: null, phone: null, pin: String(userId * 37), businessIds});

const namespace = (number: number, name: string, employees: Employee[]): Namespace => ({
  id: namespaceId(number),
  name,
  roles: [],
  employees,
  invitations: [],
});

export const makeNamespaces = (): Namespace[] => [
  namespace(1, 'ครัวสมชาย', [employee(101, 'สมชาย', 'Owner'), employee(103, 'น้ำฝน', 'Cashier')]),
  namespace(2, 'ข้าวมันไก่มาลี', [employee(102, 'มาลี', 'Owner'), employee(106, 'ธนา', 'Manager', [2001, 2002])]),
  namespace(3, 'มาร์ทสดใส', [employee(104, 'วิชัย', 'Owner')]),
  namespace(4, 'ครัวรวมปริมา', [employee(105, 'ปริมา', 'Owner')]),
];
