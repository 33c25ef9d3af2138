import {type ReactNode, useEffect, useEffectEvent} from 'react';

import {usePermissions} from '@/store/currentReaders';
import type {Permission} from '@/store/permission';

type Props = {
  scope: Permission;
  visible?: boolean;
  /** Called for each list of rights that lacks the scope. */
  onNoPermission?: () => void;
  children: ReactNode;
};

/** Draws its children for users who hold the right in the business being managed, and nothing until that is known. */
export function PermissionWrapper({scope, visible = true, onNoPermission, children}: Props) {
  const {currentData: permissions} = usePermissions();
  const isAllowed = permissions.includes(scope);

  const tell = useEffectEvent(() => onNoPermission?.());
  useEffect(() => {
    if (permissions.length > 0 && !permissions.includes(scope)) tell();
  }, [permissions, scope]);

  return isAllowed && visible ? children : null;
}
