import type { Id } from '@/api/types/common'
import type { ShopClaimForm } from '@/api/types/shop'
import type { Rule } from '@/shared/forms/use-faults'

/** The code of a claim's status while there is one. */
export const onFile = 201
/** The next step, as the server names it, of a claim that has to be corrected. */
export const wizard = 'pagesC/settle-in/adopt'

/** What proves that a shop is somebody's. It stays when another shop is chosen. */
export const newClaim = () => ({
  /** Undefined until one is chosen: then an earlier application fills everything. */
  shop: undefined as { id: Id; name: string } | undefined,
  licence: 1 as Id,
  businessSrc: '',
  identityHeadSrc: '',
  identityBackSrc: '',
  isAgree: false,
  /** The pictures that the platform has already. */
  known: [] as string[],
})
export type Claim = ReturnType<typeof newClaim>

export const claimRules: Rule<Claim>[] = [
  ['businessSrc', '请上传营业执照'],
  ['identityHeadSrc', '请上传身份证正面照'],
  ['identityBackSrc', '请上传身份证背面照'],
]

/** Agreements are accepted anew with each application. */
export const earlierClaim = ({ storeName, content }: NonNullable<ShopClaimForm['approve']>): Claim => ({
  shop: { id: content.store_id, name: storeName },
  licence: content.license_type ?? 1,
  businessSrc: content.business_license,
  identityHeadSrc: content.id_card_facade,
  identityBackSrc: content.id_card_reverse,
  isAgree: false,
  known: [content.business_license, content.id_card_facade, content.id_card_reverse],
})

export const papersOf = ({ businessSrc, identityHeadSrc, identityBackSrc }: Claim) => [businessSrc, identityHeadSrc, identityBackSrc]

/** Whether somebody took pictures that the platform doesn't have yet. */
export const hasNewPapers = (claim: Claim) => papersOf(claim).some((path) => path && !claim.known.includes(path))

export const claimFields = ({ shop, licence, businessSrc, identityHeadSrc, identityBackSrc, isAgree }: Claim) => ({
  store_id: shop?.id,
  license_type: licence,
  business_license: businessSrc,
  id_card_facade: identityHeadSrc,
  id_card_reverse: identityBackSrc,
  accept: isAgree,
})
