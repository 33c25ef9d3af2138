/*
 * Compares the Thai and Chinese text tables with the English one and fails on each deviation that
 * isn't listed here. `differences` walks two tables side by side and returns one line of text for
 * each deviation, using `marksIn` to compare placeholders and style marks. Each test sorts these
 * lines and its own list, so the order of keys in the tables doesn't matter. The match must be
 * exact: when a listed deviation disappears from the texts, its line must go too.
 */
import en from './en';
import th from './th';
import zh from './zh';

type Table = {[key: string]: string | number | boolean | Table};

/**
 * Turns a text into a string of its distinct marks in sorted order, so neither word order nor
 * repetition counts as a difference. `JSON.stringify` also makes numbers and booleans searchable.
 * Without a mark, `match` returns null, the set stays empty and the result is ''.
 */
const marksIn = (text: unknown) =>
  [...new Set(JSON.stringify(text).match(/\{\{\w+\}\}|-\$codeStyle-/g))].sort().join(' ');

/** Lists paths that only one language has, and texts with other placeholders or style marks than in English. */
function differences(english: Table, other: Table, group = ''): string[] {
  // The union of both key sets finds keys that are missing on either side. `flatMap` keeps a
  // returned string as one entry, flattens the list of a nested group and drops an empty list.
  return [...new Set([...Object.keys(english), ...Object.keys(other)])].flatMap(key => {
    const path = group + key;
    const [here, there] = [english[key], other[key]];
    // A whole group that one language lacks gives a single line with the path of the group, not
    // one for each text in it.
    if (there === undefined) return `English only: ${path}`;
    if (here === undefined) return `not in English: ${path}`;
    // The dot is added here, so the group `order` with the key `pickup_finish` gives
    // `order.pickup_finish`.
    if (typeof here === 'object' && typeof there === 'object') return differences(here, there, `${path}.`);
    // An empty side of the arrow means no marks: `employee.noName: {{value}} → ` says that only
    // the English text has a placeholder.
    return marksIn(here) === marksIn(there) ? [] : `${path}: ${marksIn(here)} → ${marksIn(there)}`;
  });
}

/** Texts that staff read to customers on the phone. They have no English version. */
const CONVERSATIONS = [
  'OTHER',
  'OTHER_description',
  'OUT_OF_STOCK',
  'NOT_AVAILABLE',
  'ALMOST_CLOSE',
  'SHOP_CLOSED',
].map(reason => `not in English: order.inProgressCancel.confirmation.conversation_${reason}`);

// Both lists have the known differences. A new one is a mistyped key or a missing placeholder.

it('Thai has the same texts and placeholders as English, except for the listed ones', () => {
  expect(differences(en, th).sort()).toEqual(
    [
      ...CONVERSATIONS,
      'English only: e_payment.button',
      'English only: e_payment.description_url',
      'English only: e_payment.description_url_benefits',
      'English only: e_payment.section2',
      'English only: my_restaurant.group_unknown',
      'English only: notification.order.incomingRevamp.button',
      'English only: order.pickup_finish',
      'English only: order_history.selectHistoryType',
      'English only: promotion.velno',
      'English only: promotionInfo.inActive',
      'not in English: my_restaurant.gorpu_unknown',
      'not in English: promotion.chatShop',
      'not in English: promotionInfo.inactive',
      'not in English: rewardCard.showRatio',
      'employee.noName: {{value}} → ',
      'menu.popularPickMenu.menuPhotoCanIncreaseSales: {{amountOfNoPhoto}} → {{amountOfNoPhoto}} {{percentage}}',
      'promotion.exceedLimitPromotion.description: {{limit}} → ',
      'rewardCard.point_redeem: {{point}} → ',
      'rewardCard.save_point_popup_des: {{name}} {{number}} {{pointUnit}} → {{name}} {{number}}',
    ].sort(),
  );
});

it('Chinese texts have the same placeholders as English ones, except for the listed ones', () => {
  // Chinese may lack texts, so those lines are dropped before the comparison. A misspelled key
  // still shows up, because its wrong spelling is "not in English": of the pair `inActive` and
  // `inactive` in `promotionInfo`, only the second stays.
  const found = differences(en, zh).filter(difference => !difference.startsWith('English only'));
  expect(found.sort()).toEqual(
    [
      ...CONVERSATIONS,
      'not in English: manage_menu_option.linkedMenu',
      'not in English: manage_menu_option.requiredOptions',
      'not in English: order.readyToPickup.delivering',
      'not in English: promotion.chatShop',
      'not in English: promotion.highlightedEntryPoint.description',
      'not in English: promotion.highlightedEntryPoint.newBadge',
      'not in English: promotion.highlightedEntryPoint.title',
      'not in English: promotionInfo.inactive',
      'menu.popularPickMenu.menuPhotoCanIncreaseSales: {{amountOfNoPhoto}} → {{amountOfNoPhoto}} {{percentage}}',
      'notification.order.cancel.title.one:  → {{count}}',
      'notification.order.incoming.title.one:  → {{count}}',
      'order.popupCannotEditOrder.title: {{enabledDate}} → ',
      'order.tutorial.tutorial: {{step}} {{total}} → ',
      'promotion.exceedLimitPromotion.description: {{limit}} → ',
    ].sort(),
  );
});
