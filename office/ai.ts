/*
 * Builds the request handlers of the assistant for one company by merging the maps of its areas,
 * with `open` kept apart from `paths`.
 */
import { chatPaths } from './ai/chat.ts'
import { conversationPaths } from './ai/conversations.ts'
import { drawPaths } from './ai/draw.ts'
import { galleryPaths } from './ai/gallery.ts'
import { keyPaths } from './ai/keys.ts'
import { packagePaths } from './ai/packages.ts'
import { taskPaths } from './ai/task.ts'
import type { Company } from './company.ts'
import type { Paths } from './protocol.ts'

/** The AI assistant, one file of `ai/` for each area. Its replies and drawings are canned. */
export function aiPaths(company: Company): { open: Paths; paths: Paths } {
  // Called once and kept: each call adds sample conversations or orders to the company's shared
  // records, so a second would duplicate them.
  const draw = drawPaths(company)
  const packages = packagePaths(company)
  return {
    open: { ...draw.open, ...packages.open },
    paths: {
      ...conversationPaths(company),
      ...chatPaths(company),
      ...draw.paths,
      ...galleryPaths(company),
      ...taskPaths(company),
      ...keyPaths(company),
      ...packages.paths,
    },
  }
}
