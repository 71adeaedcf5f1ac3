interface Step {
  data?: Record<string, unknown>;
}

/** A recorded request keeps its address, but not the query: it can hold what somebody searched for. */
export function stepWithoutQuery<S extends Step>(step: S): S {
  const url = step.data?.url;
  if (typeof url !== "string" || !url.includes("?")) return step;
  return { ...step, data: { ...step.data, url: url.slice(0, url.indexOf("?")) } };
}
