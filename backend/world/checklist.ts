/*
 * Works out a shop's progress afresh from its record and menu on each call and keeps no tally of
 * its own, so a ticked task is open again once its count drops below the requirement.
 */
import {type Business, names} from './businesses';
import {menuFor} from './menuChanges';
import type {World} from './world';

/** Returns a new shop's tasks. `has` and `required` are numbers: of menu items, for example. */
export function checklistOf(world: World, {id, businessInformation, squarePhoto}: Business) {
  const {items} = menuFor(world, id);
  const {phoneNumbers, email} = businessInformation.contact;
  const tasks = [
    {
      type: 'BASIC_INFO',
      title: names('ข้อมูลร้าน', 'Store information'),
      has: phoneNumbers.length + (email ? 1 : 0),
      required: 2,
    },
    {type: 'MENU', title: names('เพิ่มเมนู', 'Menu items'), has: items.length, required: 5},
    {type: 'PHOTO', title: names('รูปร้าน', 'Store photos'), has: squarePhoto ? 1 : 0, required: 1},
    {
      type: 'MENU_PHOTO',
      title: names('รูปเมนู', 'Menu photos'),
      has: items.filter(({image}) => image).length,
      required: 5,
    },
  ];
  // `has` is dropped here after it is compared and capped: 7 menu items of 5 required give
  // `currentStage` 5 and `checked` true, 3 items give 3 and false. Ids follow the position, so a
  // task inserted earlier renumbers those after it.
  return tasks.map(({has, ...task}, index) => ({
    ...task,
    id: String(index + 1),
    tooltips: task.title,
    checked: has >= task.required,
    currentStage: Math.min(has, task.required),
    checklistGroup: 'FUNDAMENTAL',
  }));
}
