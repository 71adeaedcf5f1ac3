/*
 * Works out which native functions and views exist on Android, and what each function takes. It
 * asks the autolinking tool for the linked packages, runs React Native's code generator over their
 * specifications and React Native's own, and sorts the result into modules and view names.
 * `kotlinType` turns the generator's type names into those that `misfit` in offers.ts understands.
 */
import { execFileSync } from "node:child_process";
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { join } from "node:path";
import type { NativeModule } from "./offers";

/** Pieces of what React Native's code generator reads from the packages' specifications. */
interface Annotation {
  type: string;
  typeAnnotation: Annotation;
  returnTypeAnnotation: Annotation;
  params: { optional: boolean; typeAnnotation: Annotation }[];
}

type Specification =
  | { type: "Component"; components: Record<string, { paperComponentName?: string }> }
  | {
      type: "NativeModule";
      moduleName: string;
      excludedPlatforms?: string[];
      spec: { methods: { name: string; typeAnnotation: Annotation }[] };
    };

interface Linked {
  dependencies: Record<string, { root: string }>;
}

/** The native modules and views of React Native and the packages built upon it. */
export function readReactNativeModules(root: string) {
  // Resolves from the app's root, so the generator is the one that the app has installed.
  const require = createRequire(join(root, "package.json"));
  const {
    combineSchemasInFileList,
  } = require("@react-native/codegen/lib/cli/combine/combine-js-to-schema.js");
  const tool = join(root, "node_modules/.bin/expo-modules-autolinking");
  const answer = execFileSync(tool, ["react-native-config", "--platform", "android", "--json"], {
    cwd: root,
  });
  const linked: Linked = JSON.parse(String(answer));
  const folders = Object.values(linked.dependencies).flatMap(({ root: folder }) => {
    const { codegenConfig } = JSON.parse(readFileSync(join(folder, "package.json"), "utf8"));
    // An empty list makes `flatMap` drop a package that has no specifications to generate from.
    return codegenConfig ? join(folder, codegenConfig.jsSrcsDir) : [];
  });
  const own = ["src/private", "Libraries"].map((folder) => join(root, "node_modules/react-native", folder));
  const schema = combineSchemasInFileList([...own, ...folders], "android", null);
  const specifications: Specification[] = Object.values(schema.modules);

  const modules = new Map<string, NativeModule>();
  const views = new Set<string>();
  for (const each of specifications) {
    if (each.type === "Component") {
      for (const [name, { paperComponentName }] of Object.entries(each.components)) {
        // A component may be registered natively under another name than its own, and that one
        // goes first.
        views.add(paperComponentName ?? name);
      }
    } else if (String(each.excludedPlatforms) !== "android") {
      const offers = each.spec.methods.map(({ name, typeAnnotation }) => {
        // A method that may be missing has its function type wrapped once more, so the wrapping
        // comes off before its parameters are read.
        const { params, returnTypeAnnotation } =
          typeAnnotation.type === "NullableTypeAnnotation" ? typeAnnotation.typeAnnotation : typeAnnotation;
        // The question mark is what lets `misfit` accept null or undefined: an optional number
        // becomes "Double?".
        const takes = params.map((one) => kotlinType(one.typeAnnotation) + (one.optional ? "?" : ""));
        return [name, { async: returnTypeAnnotation.type === "PromiseTypeAnnotation", takes }] as const;
      });
      // No shapes are given, so object types have no known name and `misfit` lets any value pass
      // for them.
      modules.set(each.moduleName, { offers: new Map([["", new Map(offers)]]), shapes: new Map() });
    }
  }
  return { modules, views };
}

/**
 * Nullable types are unwrapped by recursion: a Nullable around "Int32TypeAnnotation" gives
 * "Double?", while "StringTypeAnnotation" gives "String".
 */
function kotlinType({ type, typeAnnotation }: Annotation): string {
  const name = type.replace("TypeAnnotation", "");
  if (name === "Nullable") return `${kotlinType(typeAnnotation)}?`;
  return /^(?:Number|Int32)$/.test(name) ? "Double" : name;
}
