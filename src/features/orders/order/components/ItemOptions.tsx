/*
 * Lists each option group as a grey name with one bulleted line per value, leaving out groups
 * without values and values that are null or empty.
 */
import {Fragment} from 'react';

import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

type Name = string | null | undefined;
/**
 * Names and values may repeat, because the keys below also contain the index.
 */
type OptionGroup = {name: Name; values: Name[]};

/** What the customer chose for a dish, group by group. */
export const ItemOptions = ({groups}: {groups: OptionGroup[]}) =>
  groups
    .filter(({values}) => values.length > 0)
    .map(({name, values}, groupIndex) => (
      <Fragment key={`${groupIndex} ${name}`}>
        <AppText color={Gray[500]}>{name}</AppText>
        {values.filter(Boolean).map((value, valueIndex) => (
          <AppText key={`${valueIndex} ${value}`} fontWeight="Medium" fontSize="S16">{`  •  ${value}`}</AppText>
        ))}
      </Fragment>
    ));
