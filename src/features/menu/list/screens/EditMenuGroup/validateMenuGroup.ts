import {hasEqualContent} from '@/base/mergeChanges';
import {isFeatureFlagEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import {holdsMenuOf} from '@/shared/menu/heldMenu';
import {menuGroupSelectors} from '@/shared/menu/menuGroupSelectors';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {type EditMenuGroupPage, eventEditMenuGroupPage} from '../../state/editMenuGroupPage';
import {findNameFault, findTimeFault, type NameFault, nameFaultMessage} from './groupFaults';
import {type GroupContext, toGroupForm} from './groupForm';

export const showNameTaken = (name: string) =>
  actionsAlert.setCustomAlert(
    t('menugroup.alertDuplicateGroup.title'),
    t('menugroup.alertDuplicateGroup.message', {value: name}),
  );

/** Returns the names of all other groups, or none if the store holds the menu of another shop. */
export const findTakenNames =
  ({group, restaurantId}: GroupContext): AppThunk<string[]> =>
  (_, getState) => {
    const groups = holdsMenuOf(getState(), restaurantId) ? menuGroupSelectors.getMenuGroupsWithUncat(getState()) : [];
    return groups.filter(({id}) => id !== group?.id).map(other => other.name.primary);
  };

const timesOf = ({activeLimiteTime, startTime, endTime}: EditMenuGroupPage) => [
  activeLimiteTime,
  startTime.value,
  endTime.value,
];

type Faults = {nameFault?: NameFault; timeFault?: string};

/** The revised rules show faults at the fields, without an alert. */
const showFaults =
  ({nameFault, timeFault}: Faults, name: string, hasRevisedRules: boolean): AppThunk =>
  (dispatch, getState) => {
    const {primaryName, startTime} = getState().ui.editMenuGroupPage;
    const needsTakenAlert = nameFault === 'taken' && !hasRevisedRules;
    const marks: Partial<EditMenuGroupPage> = {showRecommendedMenuModal: nameFault === 'recommended'};
    if (nameFault && !needsTakenAlert) {
      marks.primaryName = {...primaryName, errorMessage: nameFaultMessage(nameFault)};
    }
    if (timeFault) marks.startTime = {...startTime, errorMessage: timeFault};
    dispatch(eventEditMenuGroupPage.setEditMenuGroupPage(marks));

    if (needsTakenAlert) dispatch(showNameTaken(name));
    else if (!hasRevisedRules) dispatch(actionsAlert.setCustomAlert(t('error.error'), t('error.validation')));
  };

/** Marks wrong input in the form. Returns true if the group can be saved. */
export const validateMenuGroup =
  (name: string, takenNames: string[], {group, isTranslated}: GroupContext): AppThunk<boolean> =>
  (dispatch, getState) => {
    const form = getState().ui.editMenuGroupPage;
    const {primaryName, activeLimiteTime, startTime, endTime} = form;
    // The revised rules also refuse the name of the recommended group.
    const hasRevisedRules = isFeatureFlagEnabled('dpq.omx-app.revise-menu-group-name-validation.allowed-version');
    // Unchanged values are valid: they may come from another program with other rules.
    const openedForm = group && {...form, ...toGroupForm(group, isTranslated)};
    const isNameKept = primaryName.value === openedForm?.primaryName.value;
    const nameFault = isNameKept ? undefined : findNameFault(name, takenNames, hasRevisedRules);
    const areTimesKept = openedForm && hasEqualContent(timesOf(form), timesOf(openedForm));
    const timeFault = activeLimiteTime && !areTimesKept ? findTimeFault(startTime.value, endTime.value) : undefined;
    if (!nameFault && !timeFault) return true;
    dispatch(showFaults({nameFault, timeFault}, name, hasRevisedRules));
    return false;
  };
