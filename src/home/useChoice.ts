import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';

import {beginShopChoice} from '@/store/operations/switchToBusiness';

/**
 * What a press opens. A press on something else takes its place, and whoever has gone on to another page stays there.
 * The second value is what opens now.
 */
export function useChoice<Choice>(open: (choice: Choice, isOutdated: () => boolean) => Promise<void>) {
  const navigation = useNavigation();
  const [opening, setOpening] = useState<Choice>();
  const choose = async (choice: Choice) => {
    setOpening(choice);
    const isReplaced = beginShopChoice();
    await open(choice, () => isReplaced() || !navigation.isFocused());
    setOpening(current => (current === choice ? undefined : current));
  };
  return [choose, opening] as const;
}
