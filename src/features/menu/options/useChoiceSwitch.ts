import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';

import {execPromise} from '@/base/execPromise';
import {customTrackEvent} from '@/base/tracking';
import type {TGenPropertyValueStatusInput} from '@/services/graphql/enums';
import type {SoldOutStatus} from '@/shared/menu/soldOutDialogs';
import type {LoadedMenuOption} from '@/shared/menu/state/menuOption';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';

import {getBlockedItems, setChoiceStatus} from './choiceStatus';
import type {MenuChoice} from './PropertyValueItem';

/** `menuItems`: those that can't be ordered without the choice, as long as the user has to be warned. */
type Subject = {option: LoadedMenuOption; choice: MenuChoice; menuItems?: LoadedMenuOption['menuItems']};

const trackSwitch = () => customTrackEvent({ec: 'menuAvailable', ea: 'switchOn', el: 'editMenu'});

const trackStatus = (status: SoldOutStatus) =>
  customTrackEvent({ec: `menu-${status}`, ea: 'switchOff', el: 'editMenu'});

/** Switches choices on, and off for as long as the user says. `onSwitchedOn` hears of the former. */
export function useChoiceSwitch(onSwitchedOn: (option: LoadedMenuOption, choice: MenuChoice) => void) {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const [busy, setBusy] = useState<string[]>([]);
  /** Asked one after another: a late one may not take the place of what staff are about to answer. */
  const [[subject, ...next], setSubjects] = useState<Subject[]>([]);

  const whileBusy = async <Result>({id}: MenuChoice, work: Promise<Result>) => {
    setBusy(ids => [...ids, id]);
    const outcome = await execPromise(work);
    setBusy(ids => ids.filter(other => other !== id));
    return outcome;
  };
  const change = (option: LoadedMenuOption, choice: MenuChoice, status: TGenPropertyValueStatusInput) =>
    whileBusy(choice, dispatch(setChoiceStatus(option, choice.id, status)));

  const onSetOutOfStock = async (option: LoadedMenuOption, choice: MenuChoice) => {
    if (!checkPermission('MENU_UPDATE_STATUS')) {
      dispatch(actionsAlert.refuseEdit());
      return;
    }
    trackSwitch();
    if (choice.status === 'AVAILABLE') {
      const [menuItems = []] = await whileBusy(choice, dispatch(getBlockedItems(option)));
      // Nothing is asked over the screen to which staff have gone meanwhile.
      if (!navigation.isFocused()) return;
      const asked = {option, choice, menuItems: menuItems.length > 0 ? menuItems : undefined};
      setSubjects(subjects => [...subjects, asked]);
    } else {
      trackSwitch();
      const [, failure] = await change(option, choice, 'AVAILABLE');
      if (!failure) onSwitchedOn(option, choice);
    }
  };

  const select = (status: SoldOutStatus) => {
    if (!subject) return;
    trackStatus(status);
    setSubjects(next);
    void change(subject.option, subject.choice, status);
  };
  return {
    busy,
    onSetOutOfStock,
    subject,
    dismiss: () => setSubjects(next),
    /** The user was warned, and wants it. */
    proceed: () => subject && setSubjects([{...subject, menuItems: undefined}, ...next]),
    select,
  };
}
