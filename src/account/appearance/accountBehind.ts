let choices = 0;

/** Whether the account doesn't know the user's newest choices yet: what it says of the look is then older than they are. */
export function accountIsBehind(): boolean {
  return choices > 0;
}

export function accountBehindUntil(known: Promise<unknown>): void {
  choices += 1;
  const end = () => {
    choices -= 1;
  };
  known.then(end, end);
}
