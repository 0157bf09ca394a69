/** Ends a tool that was asked for what it does not have: one line helps more than where in the code it was. */
export function GiveUp(why: string): never {
    console.error(why);
    process.exit(1);
}

/** For what throws an error that whoever has typed the command can mend. */
export function OrGiveUp<Result>(act: () => Result) {
    try {
        return act();
    } catch (error) {
        return GiveUp((error as Error).message);
    }
}

/** The one of these names that was typed. */
export function OneOf<Name extends string>(typed: string, names: readonly Name[], what: string) {
    const found = names.find((name) => name === typed);
    return found ?? GiveUp(`There is no ${what} ${typed}. There are: ${names.join(', ')}.`);
}
