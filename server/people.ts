import { createHash } from 'node:crypto'

/** A sample account. */
export interface Person {
  userId: string
  phone: string
  password: string
  realName: string
  nickname: string
}

export const people: Person[] = []

/** The same after each restart, so that nobody is logged out while the server is worked on. */
export const tokenOf = ({ userId, password }: Person) =>
  createHash('sha256').update(`${userId}:${password}`).digest('hex')

export const personByToken = (token: string | undefined) =>
  people.find((person) => tokenOf(person) === token)
