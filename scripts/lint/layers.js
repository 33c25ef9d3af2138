// Checks imports in src. Its folders are layers: a file imports from its own and lower layers. An area (a folder of
// features) never imports another area. Types may come from anywhere.
const path = require('node:path');

/** The layers, the highest first. Folders in the same layer may import each other. */
const layers = [
  ['app'],
  ['navigation', 'devtools'],
  ['home'],
  ['features'],
  ['shared'],
  ['ui', 'store', 'services', 'config', 'i18n'],
  ['base'],
  ['device'],
];
const adviceByFolder = {
  navigation: "use '@/base/navigate'",
  features: 'move what both need to src/shared, or put it together above: in src/home, src/navigation or src/app',
};

const source = path.join(__dirname, '../../src');

/** `area`: the folder within the layer's folder. Each folder of features/orders is an area of its own. */
function locate(file) {
  const [folder, area, part] = path.relative(source, file).split(path.sep);
  const isOrders = folder === 'features' && area === 'orders';
  return {
    layer: layers.findIndex(folders => folders.includes(folder)),
    folder,
    area: isOrders ? `orders/${part}` : area,
  };
}

/** The other areas of the orders may import features/orders/order. */
const isSharedOrderCode = (from, to) => to.area === 'orders/order' && from.area.startsWith('orders/');

function check(context, node) {
  const target = node.source?.value;
  const isOwnCode = typeof target === 'string' && /^(@\/|\.)/.test(target);
  const isTypeOnly = node.importKind === 'type' || node.exportKind === 'type';
  if (!isOwnCode || isTypeOnly) return;
  const file = context.filename;
  const from = locate(file);
  if (from.layer < 0) return;
  const to = locate(
    target.startsWith('@/') ? path.join(source, target.slice(2)) : path.resolve(path.dirname(file), target),
  );
  const isAnotherArea =
    from.folder === 'features' && to.folder === 'features' && from.area !== to.area && !isSharedOrderCode(from, to);
  const isHigherLayer = to.layer >= 0 && to.layer < from.layer;
  if (!isHigherLayer && !isAnotherArea) return;
  const advice = adviceByFolder[to.folder] ?? 'take the value as an argument, or let it register itself';
  context.report({node, message: `${from.folder}/${from.area} must not import ${to.folder}/${to.area}: ${advice}.`});
}

module.exports = {
  meta: {name: 'layers'},
  rules: {
    imports: {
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
