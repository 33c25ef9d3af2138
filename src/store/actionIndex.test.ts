/*
 * Imports the index as one object, so that a group left undefined by a circular import can be
 * found by name.
 */
import * as groups from './actionIndex';

test('every group is there once the index has loaded, though groups call each other in circles', () => {
  const {default: actionsMap, actionsMap: _sameMap, ...byName} = groups;
  expect(Object.keys(byName)).toHaveLength(59);
  expect(Object.entries({...byName, ...actionsMap}).filter(([, group]) => !group)).toEqual([]);
});
