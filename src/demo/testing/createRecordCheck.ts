/*
 * Loads the facade's source with the TypeScript compiler, finds its exported `Api` type and
 * returns a function that walks an answer alongside the type its operation promises. The program
 * is built once for each call of `createRecordCheck`, so one check is best kept for many answers.
 * `faults` calls itself for union members, array entries and properties, and extends the path in
 * `at` on the way down.
 */
import path from "node:path";
import ts from "typescript";

const ROOT = path.join(__dirname, "../../..");

/**
 * For tests: holds answers against the types of the facade's operations, as the compiler reads them. Gives one line
 * for each value that its type doesn't allow. Fields that a type doesn't name are no fault, as servers send more.
 */
export function createRecordCheck(): (operation: string, answer: unknown) => string[] {
  const source = path.join(ROOT, "src/session/api/createApi.ts");
  const { config } = ts.readConfigFile(path.join(ROOT, "tsconfig.json"), (file) => ts.sys.readFile(file));
  const { options } = ts.parseJsonConfigFileContent(config, ts.sys, ROOT);
  // An empty `types` keeps the compiler from adding ambient type packages by itself; what the
  // source imports is still followed.
  const program = ts.createProgram([source], { ...options, types: [] });
  const checker = program.getTypeChecker();
  const file = program.getSourceFile(source);
  const module = file && checker.getSymbolAtLocation(file);
  // The type is found by its name, so renaming `Api` ends in the error below.
  const api = module && checker.getExportsOfModule(module).find(({ name }) => name === "Api");
  if (!file || !api) throw new Error("The facade's type is gone");
  const operations = checker.getDeclaredTypeOfSymbol(api);

  function typeOf(symbol: ts.Symbol): ts.Type {
    return checker.getTypeOfSymbol(symbol);
  }

  function faults(value: unknown, type: ts.Type, at: string): string[] {
    // A type parameter is judged by its constraint. One without a constraint accepts everything,
    // as `any` and `unknown` do.
    const bound = type.flags & ts.TypeFlags.TypeParameter ? checker.getBaseConstraintOfType(type) : type;
    if (!bound || bound.flags & (ts.TypeFlags.Any | ts.TypeFlags.Unknown)) return [];
    if (bound.isUnion()) {
      // The member with the fewest faults speaks for the union, and the first one wins a tie. A
      // value that fits any member gives no faults. `boolean` comes this way too, as the union of
      // `true` and `false`.
      const tries = bound.types.map((member) => faults(value, member, at));
      return tries.reduce((best, next) => (next.length < best.length ? next : best));
    }
    // `JSON.stringify` gives undefined for an undefined value, hence the `?.`.
    const wrong = [`${at}: ${JSON.stringify(value)?.slice(0, 60)} is no ${checker.typeToString(bound)}`];
    // Literals must come before the wider checks: `StringLike` covers string literals too, and
    // would let any text pass for "ready".
    if (bound.isLiteral()) return value === bound.value ? [] : wrong;
    // The types `true` and `false` carry no `value` to compare, so their printed names are used.
    if (bound.flags & ts.TypeFlags.BooleanLiteral)
      return String(value) === checker.typeToString(bound) ? [] : wrong;
    if (bound.flags & ts.TypeFlags.StringLike) return typeof value === "string" ? [] : wrong;
    if (bound.flags & ts.TypeFlags.NumberLike) return typeof value === "number" ? [] : wrong;
    if (bound.flags & ts.TypeFlags.Null) return value === null ? [] : wrong;
    if (bound.flags & ts.TypeFlags.Undefined) return value === undefined ? [] : wrong;
    if (typeof value !== "object" || value === null) return wrong;

    const element = checker.isArrayType(bound)
      ? checker.getIndexTypeOfType(bound, ts.IndexKind.Number)
      : null;
    if (element) {
      return Array.isArray(value)
        ? value.flatMap((entry, index) => faults(entry, element, `${at}[${index}]`))
        : wrong;
    }
    return checker.getPropertiesOfType(bound).flatMap((property) => {
      const entry: unknown = Reflect.get(value, property.name);
      // Only an optional field may be absent. A required one goes on as undefined and is a fault
      // unless its type allows that.
      const isMissing = entry === undefined && property.flags & ts.SymbolFlags.Optional;
      return isMissing ? [] : faults(entry, typeOf(property), `${at}.${property.name}`);
    });
  }

  return (operation, answer) => {
    const method = operations.getProperty(operation);
    const [signature] = method ? typeOf(method).getCallSignatures() : [];
    const type = signature && checker.getAwaitedType(signature.getReturnType());
    // An unknown name gives a line of its own, so a misspelt operation can't pass as faultless.
    return type ? faults(answer, type, operation) : [`${operation}: no such operation`];
  };
}
