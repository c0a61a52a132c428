import type { AddressCalls } from './addresses'
import type { Reply } from './reply'

/**
 * What the app and its server have agreed on: each call, what it is sent and what it gives.
 * A call without `sends` takes nothing; one without `gives` tells only whether it was done.
 */
export interface Contract extends AddressCalls {}

export type CallName = keyof Contract
export type Method = 'GET' | 'POST' | 'DELETE'

/** The paths that a method knows. */
export type PathOf<Verb extends Method> = CallName extends infer Name ? (Name extends `${Verb} ${infer Path}` ? Path : never) : never

export type Sends<Name> = Name extends CallName ? (Contract[Name] extends { sends: infer Sent } ? Sent : Nothing) : never
export type Gives<Name> = Name extends CallName ? (Contract[Name] extends { gives: infer Given } ? Given : Reply) : unknown

type Nothing = Record<never, never>
