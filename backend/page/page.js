/**
 * Runs the backend's control page in the browser: it polls `control` for the state, draws it, and
 * turns clicks and submitted forms into requests. `refresh` replaces the shared `state`, then
 * `drawAll` hands pieces of it to `draw`, which skips elements whose data is unchanged. Buttons
 * and action forms carry their path in data attributes, so two listeners on the document serve
 * elements that are drawn later. Both go through `send`, which shows the backend's message and
 * refreshes at once.
 */
const byId = id => document.getElementById(id);

/**
 * `properties` are set as DOM properties, not attributes, hence `className` and `ariaLabel`.
 * String children become text nodes, so markup in the data shows as plain text.
 */
function make(tag, properties = {}, ...children) {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

/** "READY_TO_PICK_UP" → "Ready to pick up". */
const words = code => code.charAt(0) + code.slice(1).toLowerCase().replaceAll('_', ' ');

const option = (value, title = value) => make('option', {value}, title);

/** A button that sends `body` to `path`. */
function button(title, path, body) {
  const element = make('button', {type: 'button'}, title);
  // Data attributes hold only strings, so the body travels as JSON until the click listener parses
  // it.
  Object.assign(element.dataset, {path, body: JSON.stringify(body)});
  return element;
}

/**
 * The JSON last drawn into each element, by element id.
 */
const drawn = new Map();

/** Redraws an element if its data has changed, but not while the user has the focus in it. */
function draw(id, data, parts) {
  const element = byId(id);
  const now = JSON.stringify(data);
  // Returning before `drawn` is updated matters: a redraw skipped because of the focus is tried
  // again at the next refresh.
  if (drawn.get(id) === now || element.matches(':focus') || element.querySelector('input:focus, select:focus')) {
    return;
  }
  drawn.set(id, now);
  // Replacing the options of a select loses the user's choice, so it is put back if an option with
  // that value still exists. Elements without options skip this.
  const {value} = element;
  element.replaceChildren(...parts(data));
  if ([...(element.options ?? [])].some(choice => choice.value === value)) {
    element.value = value;
  }
}

// The state of the backend

const FEW = 10;
let state;
/**
 * How many orders the list may show. It grows with the "more" button and stays grown when another
 * shop is chosen.
 */
let shown = FEW;

const field = ({name, title, options}) =>
  options
    ? make(
        'select',
        {name, ariaLabel: title},
        option('', `${title}: any`),
        ...options.map(code => option(code, words(code))),
      )
    : make('input', {name, placeholder: title, ariaLabel: title, autocomplete: 'off'});

/** Button and fields of an action without an order. */
function actionForm({name, title, inputs}) {
  const path = `control/outside/${name}`;
  // `send` adds `businessId` from the chosen shop, so the user isn't asked for it. An action with
  // no other input needs just a button.
  const fields = inputs.filter(input => input.name !== 'businessId').map(field);
  if (fields.length === 0) {
    return button(title, path, {});
  }
  const form = make('form', {}, ...fields, make('button', {}, title));
  form.dataset.path = path;
  return form;
}

/**
 * `actions` holds the names of the actions this order allows now. Their titles come from
 * `state.actions`, which also sets the order of the buttons.
 */
function orderRow({id, number, customerType, status, placedTime, actions}) {
  const time = new Date(placedTime).toLocaleTimeString('en-GB', {hour: '2-digit', minute: '2-digit'});
  const possible = state.actions.filter(({name}) => actions.includes(name));
  return make(
    'li',
    {},
    make('span', {}, make('b', {}, number), ` ${words(status)}`, make('small', {}, `${words(customerType)}, ${time}`)),
    make(
      'div',
      {className: 'buttons'},
      ...possible.map(({name, title}) => button(title, `control/outside/${name}`, {orderId: String(id)})),
    ),
  );
}

function drawOrders() {
  const wanted = byId('search').value.trim().toLowerCase();
  // The search runs over the number and the readable status: "pick" finds "12 Ready to pick up".
  const orders = state.orders.filter(
    ({businessId, number, status}) =>
      String(businessId) === byId('shop').value && `${number} ${words(status)}`.toLowerCase().includes(wanted),
  );
  // Only the visible rows are compared, so a change further down the list causes no redraw.
  draw('orders', orders.slice(0, shown), rows =>
    rows.length > 0 ? rows.map(orderRow) : [make('li', {}, make('small', {}, 'No order under way'))],
  );
  // With 10 shown, 10 orders hide the button and 11 reveal it.
  byId('more').hidden = orders.length <= shown;
}

/**
 * Parts that are unset, false or 0 drop out: `{path: 'orders/1', delay: 2000, status: 500, times:
 * 3}` gives "orders/1: 2 s late error 500 (3 times)".
 */
const describe = ({operation, path, delay, drop, lose, status, message, times}) =>
  [
    `${operation ?? (path === '*' ? 'Any request' : path)}:`,
    delay && `${delay / 1000} s late`,
    drop && 'no answer',
    lose && 'done, but no answer',
    status && `error ${status}`,
    message,
    times > 1 && `(${times} times)`,
  ]
    .filter(Boolean)
    .join(' ');

/**
 * Texts by the value of `state.events`. Any other value finds no text and adds no line to the list
 * of faults.
 */
const planned = {
  twice: 'The next event comes twice',
  swapped: 'The next two events change places',
  held: 'The last event waits, to come after the next one',
};

const personRow = ({email, password, phoneNumber, jobs}) => {
  // Codes are keyed by the digits alone: "081-234-5678" looks up "0812345678".
  const code = state.codes[phoneNumber.replace(/\D/g, '')];
  const more = [...jobs, phoneNumber, code && `code ${code}`].filter(Boolean);
  return make('li', {}, make('span', {}, `${email} / ${password}`, make('small', {}, more.join(' · '))));
};

const settingRow = (label, path, body) => make('li', {}, make('span', {}, label), button('Take back', path, body));

const asText = value => (typeof value === 'string' ? value : JSON.stringify(value));

function drawAll() {
  const shops = state.businesses.map(({id, name}) => {
    const orders = state.orders.filter(({businessId}) => businessId === id).length;
    return [String(id), orders > 0 ? `${name} (${orders})` : name];
  });
  // Must come before `drawOrders`, which reads the chosen shop from this select.
  draw('shop', shops, all => all.map(([id, name]) => option(id, name)));
  draw('situation', state.situations, all => all.map(({name, title}) => option(name, title)));
  const general = state.actions.filter(({isForOrders}) => !isForOrders);
  draw(
    'customer',
    general.filter(({who}) => who === 'customer'),
    all => all.map(actionForm),
  );
  draw(
    'platform',
    general.filter(({who}) => who !== 'customer'),
    all => all.map(actionForm),
  );
  drawOrders();
  // Each option's value is a JSON object with a `path` or an `operation`, which the click listener
  // merges into the fault it sends.
  draw('request', [state.operations, state.paths], ([operations, paths]) => [
    option(JSON.stringify({path: '*'}), 'Any request'),
    make('optgroup', {label: 'GraphQL'}, ...operations.map(name => option(JSON.stringify({operation: name}), name))),
    make('optgroup', {label: 'REST'}, ...paths.map(path => option(JSON.stringify({path}), path))),
  ]);
  const wrong = [...state.faults.map(describe), planned[state.events], state.isSlow && 'Changes of orders show late'];
  draw('faults', wrong.filter(Boolean), texts => texts.map(text => make('li', {}, text)));
  draw('flags', state.flags, flags =>
    Object.entries(flags).map(([name, value]) =>
      settingRow(value === true ? name : `${name} = ${asText(value)}`, 'control/flags', {name, value: false}),
    ),
  );
  draw('remoteValues', state.remoteConfig, values =>
    Object.entries(values).map(([key, value]) => settingRow(`${key} = ${value}`, 'control/remote-config', {key})),
  );
  draw('knownFlags', state.knownFlags, names => names.map(name => option(name)));
  draw('knownRemoteValues', state.knownRemoteValues, names => names.map(name => option(name)));
  // The codes are part of the compared data, so a new code redraws the rows even if the people are
  // the same.
  draw('people', [state.people, state.codes], ([people]) => people.map(personRow));
}

async function refresh() {
  const before = state?.situation;
  state = await (await fetch('control')).json();
  drawAll();
  // Sets the select only when the backend's situation has changed, the first load included.
  // Otherwise each poll would undo a choice that the user hasn't confirmed with the restart button
  // yet.
  if (before !== state.situation) {
    byId('situation').value = state.situation;
  }
}

// Requests of the user

let hiding;

function tell(text, failed) {
  const result = byId('result');
  result.textContent = text;
  result.className = failed ? 'failed' : '';
  // Without this, the timer of an earlier message would wipe the new one too soon.
  clearTimeout(hiding);
  hiding = setTimeout(() => (result.textContent = ''), failed ? 15_000 : 5000);
}

async function send(path, fields, method = 'POST') {
  // Actions are for the shop that is chosen at the top of the page.
  const body = path.startsWith('control/outside/') ? {...fields, businessId: byId('shop').value} : fields;
  try {
    const response = await fetch(path, {method, body: JSON.stringify(body)});
    const {message} = await response.json();
    tell(message, !response.ok);
    // Inside the `try`, so a failed reload is reported like a failed request.
    await refresh();
  } catch (error) {
    tell(`The backend did not answer: ${error.message}`, true);
  }
}

document.addEventListener('click', ({target}) => {
  // `fault`: of a button in `index.html`.
  const {path, body, method, fault} = target.dataset;
  // A click beside the fields of an action form has the form as its target, which also has a path.
  // The check for a button keeps that from sending anything.
  if (target.matches('button') && path) {
    send(path, JSON.parse(body ?? '{}'), method);
  } else if (fault) {
    const request = JSON.parse(byId('request').value);
    send('control/faults', {...request, ...JSON.parse(fault), times: Number(byId('times').value)});
  }
});

/** Parses texts that begin like a JSON object or list. Other texts stay as they are. */
const parsed = text => (/^\s*[{[]/.test(text) ? JSON.parse(text) : text);

// Action forms carry a path and send their fields as they are. The remaining forms set a flag or a
// remote value and need `value` parsed first.
document.addEventListener('submit', event => {
  event.preventDefault();
  const form = event.target;
  const body = Object.fromEntries(new FormData(form));
  if (form.dataset.path) {
    send(form.dataset.path, body);
    return;
  }
  try {
    const value = parsed(body.value);
    if (form.id === 'newFlag') {
      // A flag added with an empty value is switched on: '' becomes true.
      send('control/flags', {...body, value: value || true});
    } else {
      send('control/remote-config', {...body, value});
    }
    // Reached only if the value could be parsed, so a typing error leaves the input in place to be
    // corrected.
    form.reset();
  } catch (error) {
    tell(`The value is not JSON: ${error.message}`, true);
  }
});

byId('restart').addEventListener('click', () => send('control/reset', {situation: byId('situation').value}));
byId('search').addEventListener('input', drawOrders);
byId('shop').addEventListener('change', drawOrders);
byId('more').addEventListener('click', () => {
  shown += 50;
  drawOrders();
});

refresh();
// Skips hidden tabs. A failed poll stays silent, and the next one tries again.
setInterval(() => document.hidden || refresh().catch(() => {}), 1500);
