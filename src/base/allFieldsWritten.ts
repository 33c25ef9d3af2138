/** Like `Required<Type>`, but a field may be undefined. So code that forgets a new field doesn't compile. */
export type AllFieldsWritten<Type> = {[Field in keyof Required<Type>]: Type[Field]};
