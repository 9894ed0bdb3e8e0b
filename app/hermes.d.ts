// The phones' engine lacks `toSorted`, so tsconfig.json stops at ES2022. These later methods it does have.
interface Array<T> {
  findLast(predicate: (value: T, index: number) => unknown): T | undefined
  findLastIndex(predicate: (value: T, index: number) => unknown): number
}

declare const performance: { now(): number }
