import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {
  buildSchema,
  type DocumentNode,
  defaultFieldResolver,
  execute,
  GraphQLError,
  type GraphQLFieldResolver,
  GraphQLScalarType,
  GraphQLSchema,
  isObjectType,
  parse,
  validate,
} from 'graphql';
import {type Context, type GraphqlAnswers, Refusal, type SentFile} from '../answers/types';
import {defaultFor} from '../schema/defaults';
import {isRecord, parseRecord} from '../server/body';
import {type Call, Reply, text} from '../server/call';

interface Operation {
  query: string;
  operationName: string;
  variables: Record<string, unknown>;
  hash: string;
}

/**
 * Answers GraphQL requests. The app first sends only the hash of an operation's text. If the backend doesn't know this
 * hash, the app sends the text, too.
 */
export class Graphql {
  private schema: {toCheck: GraphQLSchema; toRun: GraphQLSchema} | undefined;
  /** Texts of operations by hash. */
  private readonly texts = new Map<string, string>();
  /** Parsed and checked operations by text. */
  private readonly documents = new Map<string, DocumentNode>();

  constructor(
    private readonly findAnswers: () => GraphqlAnswers[],
    private readonly context: (call: Call) => Context,
  ) {}

  answer = async (call: Call) => {
    const context = this.context(call);
    const {query, operationName, variables, hash} = readOperation(call);
    if (!query && !this.texts.has(hash)) {
      return hash ? notPersisted : refuse('400 The request names no document');
    }
    const source = query || (this.texts.get(hash) ?? '');

    // The first request builds the schema, so tests without GraphQL start faster.
    this.schema ??= buildGateway(this.findAnswers());
    let document = this.documents.get(source);
    if (!document) {
      try {
        document = parse(source);
      } catch (error) {
        return refuse(`400 ${error instanceof Error ? error.message : error}`);
      }
      const errors = validate(this.schema.toCheck, document);
      if (errors.length > 0) {
        return refuse(...errors.map(error => `400 ${error.message}`));
      }
      this.documents.set(source, document);
    }
    if (hash) {
      // Don't check whether the hash fits the text. The app's build computes the hash from a normalised text, which the
      // app doesn't send.
      this.texts.set(hash, source);
    }

    const result = await execute({
      schema: this.schema.toRun,
      document,
      operationName: operationName || undefined,
      variableValues: variables,
      contextValue: context,
      fieldResolver: byDefault,
    });
    return {...result, errors: result.errors?.map(formatError)};
  };
}

const notPersisted = {
  errors: [{message: 'PersistedQueryNotFound', extensions: {code: 'PERSISTED_QUERY_NOT_FOUND'}}],
};

const refuse = (...messages: string[]) => Reply.json(400, {errors: messages.map(message => ({message}))});

/** The body is JSON, or a multipart form with "operations", "map" and the files. */
function readOperation({body, files, searchParams}: Call): Operation {
  const isForm = typeof body.operations === 'string';
  const sent = isForm ? parseRecord(text(body.operations), 'The form field "operations"') : body;
  if (isForm) {
    placeFiles(sent, parseRecord(text(body.map), 'The form field "map"'), files);
  }
  const persisted = isRecord(sent.extensions) ? sent.extensions.persistedQuery : undefined;
  return {
    query: text(sent.query),
    operationName: text(sent.operationName) || (searchParams.get('operationName') ?? ''),
    variables: isRecord(sent.variables) ? sent.variables : {},
    hash: isRecord(persisted) ? text(persisted.sha256Hash) : '',
  };
}

/** `map` has the paths at which each file belongs into the operation: "variables.in.file". */
function placeFiles(
  operations: Record<string, unknown>,
  map: Record<string, unknown>,
  files: Record<string, SentFile>,
) {
  for (const [name, paths] of Object.entries(map)) {
    const file = files[name];
    if (!file || !Array.isArray(paths)) {
      throw new Refusal(400, `The form lacks the file "${name}" or its places`);
    }
    for (const path of paths.map(String)) {
      const keys = path.split('.');
      const last = keys.pop() ?? '';
      let target: unknown = operations;
      for (const key of keys) {
        target = isContainer(target) && Object.hasOwn(target, key) ? Reflect.get(target, key) : undefined;
      }
      if (!isContainer(target) || !Object.hasOwn(target, last)) {
        throw new Refusal(400, `The operation has no place "${path}" for a file`);
      }
      Reflect.set(target, last, file);
    }
  }
}

const isContainer = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Returns the schema twice: `toCheck` validates requests, and `toRun` executes them. */
function buildGateway(answers: GraphqlAnswers[]) {
  // Don't validate the schema at each start: that takes longer than parsing it. `answers.test.ts` validates it.
  const source = readFileSync(join(__dirname, '../schema/schema.graphql'), 'utf8');
  const toCheck = buildSchema(source, {assumeValid: true, assumeValidSDL: true});
  addResolvers(toCheck, answers);
  return {toCheck, toRun: withLongInts(toCheck)};
}

function addResolvers(schema: GraphQLSchema, answers: GraphqlAnswers[]) {
  for (const [typeName, fields] of answers.flatMap(Object.entries<GraphqlAnswers[string]>)) {
    const type = schema.getType(typeName);
    for (const [name, answer] of Object.entries(fields)) {
      const field = isObjectType(type) ? type.getFields()[name] : undefined;
      if (!field) {
        throw new Error(`The schema has no field ${typeName}.${name} to answer`);
      }
      if (field.resolve) {
        throw new Error(`Two answers for ${typeName}.${name}`);
      }
      // Requests may leave `in` out. Resolvers then get an empty `in`, and can name the missing value in their error.
      const noInput = field.args.some(argument => argument.name === 'in') && {in: {}};
      field.resolve = async (parent, args, context, info) => {
        const given = args.in ? args : {...args, ...noInput};
        const value: unknown = await Reflect.apply(answer, undefined, [parent, given, context]);
        return value === undefined ? defaultFor(info.returnType, {type: typeName, field: name}) : value;
      };
    }
  }
}

/**
 * Returns a copy with the same resolvers. One operation sends milliseconds as Int, which GraphQL limits to 32 bits. The
 * copy can't validate requests: their variables get the new Int, while the fields' arguments keep the old one.
 */
function withLongInts(schema: GraphQLSchema) {
  const copy = new GraphQLSchema({...schema.toConfig(), assumeValid: true});
  copy.getTypeMap().Int = new GraphQLScalarType({
    name: 'Int',
    parseValue: value => {
      if (!Number.isSafeInteger(value)) {
        throw new GraphQLError(`Int cannot represent ${JSON.stringify(value)}`);
      }
      return value;
    },
  });
  return copy;
}

/** Resolver for all fields without an answer of their own. */
const byDefault: GraphQLFieldResolver<unknown, Context> = (parent, args, context, info) => {
  const value = defaultFieldResolver(parent, args, context, info);
  return value === undefined ? defaultFor(info.returnType, {type: info.parentType.name, field: info.fieldName}) : value;
};

/** The app reads the HTTP status from the first three characters of a message. */
function formatError(error: GraphQLError) {
  const {originalError: cause, path} = error;
  if (cause instanceof Refusal) {
    return {message: cause.status ? `${cause.status} ${cause.message}` : cause.message, path};
  }
  if (!path) {
    return {message: `400 ${error.message}`};
  }
  console.error(`backend: the answer for ${path.join('.')} failed`, cause ?? error);
  return {message: `500 ${error.message}`, path};
}
