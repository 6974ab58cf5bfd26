import { createHash, randomBytes, timingSafeEqual } from 'node:crypto'

export function newSecret(): string {
  return randomBytes(32).toString('base64url')
}

const digest = (text: string) => createHash('sha256').update(text).digest()

/** Takes the same time however much of it is right. */
export function isSecret(secret: string, authorization = ''): boolean {
  return timingSafeEqual(digest(`Bearer ${secret}`), digest(authorization))
}
