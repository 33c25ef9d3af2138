import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';

import {beginShopChoice} from '@/store/operations/switchToBusiness';

/**
 * For a list from which the user opens a shop. Returns a function to call at a press, and the choice that is loading.
 * `open`: opens the shop. It must not navigate once `isOutdated()` is true: the user has chosen again or left the list.
 */
export function useShopChoice<Choice>(open: (choice: Choice, isOutdated: () => boolean) => Promise<void>) {
  const navigation = useNavigation();
  const [openingChoice, setOpening] = useState<Choice>();
  const choose = async (choice: Choice) => {
    setOpening(choice);
    const hasChosenAgain = beginShopChoice();
    const isOutdated = () => hasChosenAgain() || !navigation.isFocused();
    await open(choice, isOutdated);
    setOpening(current => (current === choice ? undefined : current));
  };
  return [choose, openingChoice] as const;
}
