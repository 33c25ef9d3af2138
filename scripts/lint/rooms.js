// The house has floors: a file imports from its own floor and from those below, but an area never imports another area.
// Types may come from anywhere.
const path = require('node:path');

const floors = [
  ['app'],
  ['navigation', 'devtools'],
  ['home'],
  ['features'],
  ['shared'],
  ['ui', 'store', 'services', 'config', 'i18n'],
  ['base'],
  ['device'],
];
const hint = {
  navigation: "use '@/base/navigate'",
  features: 'move what both need to src/shared, or put it together above: in src/home, src/navigation or src/app',
  device: 'take what it needs as an argument',
};

const source = path.join(__dirname, '../../src');

/** The floor, counted from the top, and the area or ability within it. Each room of the orders is an area of its own. */
function place(file) {
  const [room, area, part] = path.relative(source, file).split(path.sep);
  const isOrders = room === 'features' && area === 'orders';
  return {
    floor: floors.findIndex(rooms => rooms.includes(room)),
    room,
    area: isOrders ? `orders/${part}` : area,
  };
}

/** What an order is, for the rooms that work with it. */
const isOrderItself = (from, to) => to.area === 'orders/order' && from.area.startsWith('orders/');

function check(context, node) {
  const target = node.source?.value;
  if (
    typeof target !== 'string' ||
    !/^(@\/|\.)/.test(target) ||
    node.importKind === 'type' ||
    node.exportKind === 'type'
  )
    return;
  const file = context.filename;
  const from = place(file);
  if (from.floor < 0) return;
  const to = place(
    target.startsWith('@/') ? path.join(source, target.slice(2)) : path.resolve(path.dirname(file), target),
  );
  const isAnotherArea =
    from.room === 'features' && to.room === 'features' && from.area !== to.area && !isOrderItself(from, to);
  if (to.floor < 0 || (to.floor >= from.floor && !isAnotherArea)) return;
  const way = hint[isAnotherArea ? from.room : to.room] ?? 'take the thing as an argument, or let it register itself';
  context.report({node, message: `${from.room}/${from.area} must not import ${to.room}/${to.area}: ${way}.`});
}

module.exports = {
  meta: {name: 'house'},
  rules: {
    rooms: {
      create(context) {
        if (/\.test\.tsx?$/.test(context.filename)) return {};
        const visit = node => check(context, node);
        return {
          ImportDeclaration: visit,
          ExportNamedDeclaration: visit,
          ExportAllDeclaration: visit,
          ImportExpression: visit,
        };
      },
    },
  },
};
