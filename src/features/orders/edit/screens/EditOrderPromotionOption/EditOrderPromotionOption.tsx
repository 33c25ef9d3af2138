import {useState} from 'react';

import type {Screen} from '@/base/screen';
import type {RoamlyPromotionOptions} from '@/shared/promotions/state/promotion';
import {useAppDispatch} from '@/store/hooks';

import type {PromotionItem} from '../../cart';
import {OptionGroup} from '../../components/OptionGroup';
import {OptionsPage, tellMissingChoices} from '../../components/OptionsPage';
import {useOrderOrLeave} from '../../useOrderOrLeave';

type Group = RoamlyPromotionOptions[number];

type Params = {
  /** What the customer chose. */
  selectedOptions: PromotionItem['options'];
  allOptions: RoamlyPromotionOptions;
  /** Gets the options with a choice. This screen stays open: leave it from here. */
  onUpdateOption: (options: PromotionItem['options']) => void;
};

/** What of the customer's choice the promotion still offers, by the id of its group. */
const stillOffered = ({selectedOptions, allOptions}: Params) =>
  new Map(
    allOptions.map(({id, choices}) => {
      const ordered = selectedOptions.find(option => option.id === id)?.values ?? [];
      return [id, ordered.flatMap(value => choices.find(choice => choice.id === value.id) ?? [])];
    }),
  );

function Options(params: Params) {
  const {allOptions, onUpdateOption} = params;
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useState(() => stillOffered(params));
  const chosenOf = ({id}: Group) => chosen.get(id) ?? [];

  const save = () => {
    const options = allOptions.map(group => ({
      id: group.id,
      name: group.name.primary,
      values: chosenOf(group).map(({id, name, additionalPrice}) => ({id, name: name.primary, additionalPrice})),
    }));
    const withChoice = options.filter(({values}) => values.length > 0);
    const counts = allOptions.map(group => ({
      title: group.name.primary,
      min: group.min ?? 0,
      count: chosenOf(group).length,
    }));
    // The dish goes without any option, too.
    if (withChoice.length === 0 || dispatch(tellMissingChoices(counts))) onUpdateOption(withChoice);
  };
  return (
    <OptionsPage onSave={save}>
      {allOptions.map(group => (
        <OptionGroup
          key={group.id}
          title={group.name.primary}
          type={group.type}
          min={group.min ?? 0}
          max={group.max || undefined}
          choices={group.choices}
          idOf={({id}) => id}
          chosen={chosenOf(group)}
          onChange={selected => setChosen(new Map(chosen).set(group.id, selected))}
          testID={`option_${group.id}`}
        />
      ))}
    </OptionsPage>
  );
}

/** What a customer chooses with a promotion of the delivery service. */
const EditOrderPromotionOption: Screen<Params> = ({route: {params}}) => {
  const isAsked = typeof params.onUpdateOption === 'function';
  return useOrderOrLeave(isAsked) ? <Options {...params} /> : null;
};

export default EditOrderPromotionOption;
