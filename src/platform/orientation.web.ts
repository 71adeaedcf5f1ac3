/** A browser's window has the shape that its user gives it. */
export function letScreenTurn(): () => void {
  return () => {};
}
