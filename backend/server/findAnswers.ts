import {existsSync, readdirSync} from 'node:fs';
import {join} from 'node:path';

/** The default exports of `backend/answers/<feature>/<file>`, so that nobody keeps a list of features. */
export function findAnswers<T>(file: 'rest.ts' | 'graphql.ts'): T[] {
  const folder = join(__dirname, '../answers');
  return readdirSync(folder)
    .map(feature => join(folder, feature, file))
    .filter(path => existsSync(path))
    .map(path => {
      const answers: {default?: T} = require(path);
      if (!answers.default) {
        throw new Error(`${path} has no default export`);
      }
      return answers.default;
    });
}
