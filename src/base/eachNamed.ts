/** The same record with each field named, be it as undefined: a new one that is forgotten doesn't compile. */
export type EachNamed<Type> = {[Field in keyof Required<Type>]: Type[Field]};
