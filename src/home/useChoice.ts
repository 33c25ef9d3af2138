import {useState} from 'react';

import {beginChoice} from '@/store/operations/manageBusiness';

/** What a press opens. A press on something else takes its place. The second value is what opens now. */
export function useChoice<Choice>(open: (choice: Choice, isOutdated: () => boolean) => Promise<void>) {
  const [opening, setOpening] = useState<Choice>();
  const choose = async (choice: Choice) => {
    setOpening(choice);
    await open(choice, beginChoice());
    setOpening(current => (current === choice ? undefined : current));
  };
  return [choose, opening] as const;
}
