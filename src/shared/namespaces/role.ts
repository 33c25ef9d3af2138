import {t} from '@/i18n/i18n';

/** The server's names for the roles that all namespaces (groups of shops) have. */
export const Role = {OWNER: 'Owner', MANAGER: 'Manager', CASHIER: 'Cashier', STAFF: 'Staff'} as const;

const titles = new Map<string, 'role.owner' | 'role.manager' | 'role.cashier' | 'role.staff'>([
  [Role.OWNER, 'role.owner'],
  [Role.MANAGER, 'role.manager'],
  [Role.CASHIER, 'role.cashier'],
  [Role.STAFF, 'role.staff'],
]);

/** Returns the translated name of a role. Names of roles that staff have created stay as they are. */
export function mapEmployeeRole(name: string | null | undefined): string {
  const title = titles.get(name ?? '');
  return title ? t(title) : (name ?? '');
}
