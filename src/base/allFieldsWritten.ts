/**
 * The same record, but every field must be written, even if it is undefined. So code that forgets a new field doesn't
 * compile.
 */
export type AllFieldsWritten<Type> = {[Field in keyof Required<Type>]: Type[Field]};
