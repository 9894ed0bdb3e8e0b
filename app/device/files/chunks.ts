/** A part of a file, in bytes. */
export interface Chunk {
  /** From 1 to `total`. */
  number: number
  total: number
  start: number
  size: number
}

/** Cuts a length into chunks, the last one shorter. An empty file is one empty chunk. */
export function chunksOf(fileSize: number, chunkSize: number): Chunk[] {
  const total = Math.max(1, Math.ceil(fileSize / chunkSize))
  return Array.from({ length: total }, (_none, index) => {
    const start = index * chunkSize
    return { number: index + 1, total, start, size: Math.min(chunkSize, fileSize - start) }
  })
}
