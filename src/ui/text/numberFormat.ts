const formats = new Map<string, Intl.NumberFormat>();

/** Formatters are slow to make, so each is made once, on first use. */
export function numberFormat(tag: string): Intl.NumberFormat {
  let format = formats.get(tag);
  if (!format) formats.set(tag, (format = new Intl.NumberFormat(tag)));
  return format;
}
