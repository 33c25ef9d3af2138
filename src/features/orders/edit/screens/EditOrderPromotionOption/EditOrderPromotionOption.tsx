/*
 * Shows the option groups of a promotion's dish and hands the new choices back to the editor
 * through `onUpdateOption`. The choices live in a map from group id to chosen values, which starts
 * with the ordered values still on offer. Nothing reaches the cart before a save, so leaving the
 * screen earlier drops the changes.
 */
import {useState} from 'react';

import type {Screen} from '@/base/screen';
import type {RoamlyPromotionOptions} from '@/shared/promotions/state/promotion';
import {useAppDispatch} from '@/store/hooks';

import type {PromotionItem} from '../../cart';
import {OptionGroup} from '../../components/OptionGroup';
import {checkMinimums, OptionsPage} from '../../components/OptionsPage';
import {useOrderOrLeave} from '../../useOrderOrLeave';

type Group = RoamlyPromotionOptions[number];

type Params = {
  /** The customer's choices. */
  selectedOptions: PromotionItem['options'];
  /**
   * All groups on offer. Their order sets the order on the page and in the result.
   */
  allOptions: RoamlyPromotionOptions;
  /** Gets the options that have a choice. Has to close this screen. */
  onUpdateOption: (options: PromotionItem['options']) => void;
};

/** Returns the customer's choices that the promotion still offers, by group id. */
const getOfferedChoices = ({selectedOptions, allOptions}: Params) =>
  new Map(
    allOptions.map(({id, choices}) => {
      // If the customer chose values 1 and 9 and the group now offers 1 and 2, only 1 is kept:
      // `flatMap` drops the empty array that stands for 9. The kept entry is the promotion's
      // record, so its name and price replace the ordered ones.
      const ordered = selectedOptions.find(option => option.id === id)?.values ?? [];
      return [id, ordered.flatMap(value => choices.find(choice => choice.id === value.id) ?? [])];
    }),
  );

function Options(params: Params) {
  const {allOptions, onUpdateOption} = params;
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useState(() => getOfferedChoices(params));
  const getChosen = ({id}: Group) => chosen.get(id) ?? [];

  const save = () => {
    // Turns the records back into the shape that the cart stores, with the primary names only.
    const options = allOptions.map(group => ({
      id: group.id,
      name: group.name.primary,
      values: getChosen(group).map(({id, name, additionalPrice}) => ({id, name: name.primary, additionalPrice})),
    }));
    const optionsWithChoice = options.filter(({values}) => values.length > 0);
    // Counts cover groups without a choice, too. If groups A and B both have a minimum of 1 and
    // only A has a choice, the counts are 1 and 0, so B misses its minimum.
    const counts = allOptions.map(group => ({
      title: group.name.primary,
      min: group.min ?? 0,
      count: getChosen(group).length,
    }));
    // Staff can also remove all choices. The minimums don't count then.
    if (optionsWithChoice.length === 0 || dispatch(checkMinimums(counts))) onUpdateOption(optionsWithChoice);
  };
  // A `max` of 0 is passed on as `undefined`, while a missing `min` becomes 0. Each selection goes
  // into a copy of the map, since React wouldn't render again for the same map object.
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
          chosen={getChosen(group)}
          onChange={selected => setChosen(new Map(chosen).set(group.id, selected))}
          testID={`option_${group.id}`}
        />
      ))}
    </OptionsPage>
  );
}

/** Lets staff change the options of a promotion's dish. */
const EditOrderPromotionOption: Screen<Params> = ({route: {params}}) => {
  // Links can't pass a function.
  const isOpenedByEditor = typeof params.onUpdateOption === 'function';
  // `Options` mounts only if the hook returns an order, so `params` aren't read for choices before
  // that.
  return useOrderOrLeave({hasParams: isOpenedByEditor}) ? <Options {...params} /> : null;
};

export default EditOrderPromotionOption;
