/*
 * Searches the source text for screen names opened by a literal string and checks them against the
 * keys of the route tables, without running the app.
 */
import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';

const source = path.resolve(__dirname, '..');
const read = (file: string) => readFileSync(path.join(source, file), 'utf8');

/** A mistyped name opens nothing and says nothing. */
test('every screen that the code opens by its name is a route', () => {
  const tables = ['routes.ts', 'RootNavigator.tsx', 'OnboardingStack.tsx']
    .map(file => read(`navigation/${file}`))
    .join();
  // Takes keys indented by exactly two spaces: `  faq: {` counts, a nested `    options: {`
  // doesn't.
  const routes = new Set([...tables.matchAll(/^ {2}(\w+): \{/gm)].map(match => match[1]));
  const tabs = ['manageBranch', 'manageMenu', 'screenMap'];
  const unknown = readdirSync(source, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file) && !file.includes('.test.'))
    .flatMap(file =>
      [...read(file).matchAll(/\b(?:navigate|replace|pageName:)\(?\s*'(\w+)'[,)]/g)].map(([, name]) => ({
        file,
        name,
      })),
    )
    .filter(({name = ''}) => !routes.has(name) && !tabs.includes(name));
  // Fails first if the layout of the tables no longer suits the pattern, before a long list of
  // unknown names hides the cause.
  expect(routes.size).toBeGreaterThan(200);
  expect(unknown).toEqual([]);
});
