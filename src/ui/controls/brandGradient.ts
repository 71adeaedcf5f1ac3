/** The brand's colours, in drawing order. */
export const BRAND_GRADIENT = ["#6366f1", "#a855f7", "#ec4899"] as const;
