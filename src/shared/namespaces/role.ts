import {t} from '@/i18n/i18n';

/** The roles that every namespace has, as the server names them. */
export const Role = {OWNER: 'Owner', MANAGER: 'Manager', CASHIER: 'Cashier', STAFF: 'Staff'} as const;

const titles = new Map<string, 'role.owner' | 'role.manager' | 'role.cashier' | 'role.staff'>([
  [Role.OWNER, 'role.owner'],
  [Role.MANAGER, 'role.manager'],
  [Role.CASHIER, 'role.cashier'],
  [Role.STAFF, 'role.staff'],
]);

/** What people read for a role. One of a namespace's own is called what its maker called it. */
export function mapEmployeeRole(name: string | null | undefined): string {
  const title = titles.get(name ?? '');
  return title ? t(title) : (name ?? '');
}
