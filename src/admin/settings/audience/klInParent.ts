import { klCase } from "@/ui/text/greenlandicEndings";

/** A group's name with the Greenlandic ending for "in"; `unknown` stands where the name isn't known. */
export function klInParent(name: string | null, unknown = "Eqimattani pingaarnerni"): string {
  return name === null ? unknown : klCase(name, "-mi", "-imi");
}
