/** A locked switch keeps its full colour: something else holds it where it is. A disabled one is dimmed too. */
export function rowSwitchState(disabled: boolean, locked: boolean): { disabled: boolean; dimmed: boolean } {
  return { disabled: disabled || locked, dimmed: disabled };
}
