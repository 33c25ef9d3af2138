import {settle, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isNotFound, THandleErrorResponse} from '@/services/graphql/errors';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/** What the server says to a change after which nobody would own a shop, and what the user reads then. */
const refusals = {
  leaving: {
    pattern: /restaurant ids \[\d+(,\s*\d+)*\] will not have an owner/,
    title: 'namespace.leaveNoOwnerAlert.title',
    description: 'namespace.leaveNoOwnerAlert.description',
    understood: 'namespace.leaveNoOwnerAlert.acknowledge',
  },
  changing: {
    pattern: /will not have an owner/,
    title: 'role.noOwnerAlert.title',
    description: 'role.noOwnerAlert.description',
    understood: 'role.noOwnerAlert.understand',
  },
} as const;

/** Tells of a failed change of who works in a shop: that it needs an owner, that they are gone, or what else went wrong. */
export const showStaffFailure =
  (failure: unknown, kind: keyof typeof refusals): AppThunk =>
  dispatch => {
    const {pattern, title, description, understood} = refusals[kind];
    if (failure instanceof THandleErrorResponse && pattern.test(failure.errorMessage)) {
      dispatch(actionsAlert.setCustomAlert(t(title), t(description), [{text: t(understood)}]));
    } else if (isNotFound(failure)) {
      dispatch(actionsAlert.tellGone());
    } else {
      showFailure(failure);
    }
    settle(failure);
  };
