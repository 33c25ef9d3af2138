import {useState} from 'react';

import type {Screen} from '@/base/screen';
import type {MenuItem, MenuOption} from '@/shared/menu/menuRecords';
import {useAppDispatch} from '@/store/hooks';

import type {StructuredItem} from '../../cart';
import {OptionGroup} from '../../components/OptionGroup';
import {checkMinimums, OptionsPage} from '../../components/OptionsPage';
import {useOrderOrLeave} from '../../useOrderOrLeave';

type Value = MenuOption['values'][number];
type OrderedValue = StructuredItem['options'][number]['values'][number];

type Params = {
  item: StructuredItem;
  /** The item's record in the menu, with all values on offer. */
  menuItem: MenuItem;
  /** Gets all options, each with the chosen values only. Has to close this screen. */
  onChange: (options: MenuOption[]) => void;
};

/**
 * Converts an ordered value, with the price at that time. The menu may not have the value any more. `gid` and `key` are
 * other names of `id` and `code`.
 */
const toMenuValue = ({name, displayName, unitPrice, gid}: OrderedValue): Value => ({
  id: gid ?? '',
  gid: gid ?? '',
  code: name,
  key: name,
  name: {primary: displayName ?? '', thai: '', english: ''},
  additionalPrice: unitPrice ?? 0,
  outOfStock: false,
  status: 'AVAILABLE',
});

/** Returns all options, each with the ordered values. These may include values that have left the menu. */
const getOrderedOptions = ({item, menuItem}: Params): MenuOption[] =>
  menuItem.properties.map(option => ({
    ...option,
    values: item.options.find(({name}) => name === option.key)?.values.map(toMenuValue) ?? [],
  }));

function Options(params: Params) {
  const {menuItem, onChange} = params;
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useState(() => getOrderedOptions(params));

  const choose = (key: string, values: Value[]) =>
    setChosen(chosen.map(option => (option.key === key ? {...option, values} : option)));
  const save = () => {
    const counts = chosen.map(({name, min, values}) => ({title: name.primary, min, count: values.length}));
    if (dispatch(checkMinimums(counts))) onChange(chosen);
  };
  return (
    <OptionsPage onSave={save}>
      {menuItem.properties.map(({key, name, type, min, max, values}, index) => (
        <OptionGroup
          key={key}
          {...{type, min, max}}
          title={name.primary}
          choices={values}
          idOf={({code}) => code}
          chosen={chosen[index]?.values ?? []}
          onChange={selected => choose(key, selected)}
          testID={`option_${key}`}
        />
      ))}
    </OptionsPage>
  );
}

/** Lets staff change the options of a dish. */
const EditOrderOption: Screen<Params> = ({route: {params}}) => {
  // Links can't pass a function.
  const isOpenedByEditor = typeof params.onChange === 'function';
  return useOrderOrLeave({hasParams: isOpenedByEditor}) ? <Options {...params} /> : null;
};

export default EditOrderOption;
