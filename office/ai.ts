import { chatPaths } from './ai/chat.ts'
import { conversationPaths } from './ai/conversations.ts'
import { drawPaths } from './ai/draw.ts'
import { taskPaths } from './ai/task.ts'
import type { Company } from './company.ts'
import type { Paths } from './protocol.ts'

/** The AI assistant, one file of `ai/` for each area. Its replies and drawings are canned. */
export function aiPaths(company: Company): { open: Paths; paths: Paths } {
  const draw = drawPaths(company)
  return {
    open: { ...draw.open },
    paths: { ...conversationPaths(company), ...chatPaths(company), ...draw.paths, ...taskPaths(company) },
  }
}
