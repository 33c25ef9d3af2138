import {markFailureHandled, showFailure} from '@/base/showFailure';
import {t} from '@/i18n/i18n';
import {isNotFound, THandleErrorResponse} from '@/services/graphql/errors';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';

/** The server's errors if a shop would lose its last owner. `pattern` matches the error's message. */
const noOwnerErrors = {
  leaving: {
    // Only a message that names the shops.
    pattern: /restaurant ids \[\d+(,\s*\d+)*\] will not have an owner/,
    titleKey: 'namespace.leaveNoOwnerAlert.title',
    descriptionKey: 'namespace.leaveNoOwnerAlert.description',
    buttonKey: 'namespace.leaveNoOwnerAlert.acknowledge',
  },
  changing: {
    pattern: /will not have an owner/,
    titleKey: 'role.noOwnerAlert.title',
    descriptionKey: 'role.noOwnerAlert.description',
    buttonKey: 'role.noOwnerAlert.understand',
  },
} as const;

/** Shows why a change of the staff failed. */
export const showStaffFailure =
  (failure: unknown, kind: keyof typeof noOwnerErrors): AppThunk =>
  dispatch => {
    const {pattern, titleKey, descriptionKey, buttonKey} = noOwnerErrors[kind];
    if (failure instanceof THandleErrorResponse && pattern.test(failure.errorMessage)) {
      dispatch(actionsAlert.setCustomAlert(t(titleKey), t(descriptionKey), [{text: t(buttonKey)}]));
    } else if (isNotFound(failure)) {
      dispatch(actionsAlert.tellGone());
    } else {
      showFailure(failure);
    }
    markFailureHandled(failure);
  };
