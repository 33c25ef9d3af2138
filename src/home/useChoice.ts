import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';

import {beginShopChoice} from '@/store/operations/switchToBusiness';

/**
 * For a list from which the user opens a shop. Returns `[choose, opening]`: call `choose` at a press; `opening` is the
 * choice that is loading. `isOutdated()` is true once the user has chosen again, or has left the list: then `open` must
 * not navigate.
 */
export function useChoice<Choice>(open: (choice: Choice, isOutdated: () => boolean) => Promise<void>) {
  const navigation = useNavigation();
  const [opening, setOpening] = useState<Choice>();
  const choose = async (choice: Choice) => {
    setOpening(choice);
    const hasChosenAgain = beginShopChoice();
    const isOutdated = () => hasChosenAgain() || !navigation.isFocused();
    await open(choice, isOutdated);
    setOpening(current => (current === choice ? undefined : current));
  };
  return [choose, opening] as const;
}
