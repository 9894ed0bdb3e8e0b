/** A browser's page goes on while the screen is locked. */
export const awake = <Result>(run: () => Promise<Result>): Promise<Result> => run()
