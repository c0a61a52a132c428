/*
 * Types the calls for signing in, registering, editing the profile, following people and keeping
 * delivery addresses. Each entry is keyed by a method, a space and a path, and `Contract` in
 * `index.ts` extends the whole interface. There `PathOf`, `NameOf`, `Sends` and `Gives` take the
 * keys apart and look up the entries, so the spelling of a key is what ties a caller to its
 * payload and its answer. Signing up by code takes several calls in a row: the SMS and verify
 * calls give a `cache_key`, which `/v1/register` and `/v1/login` demand.
 */
import type { AddressRecord, Booking, BoundAccount, City, FollowedAccount, MyCentre, Province, Token, UserInfo } from '../types/accounts'
import type { Id, Refused } from '../types/common'
import type { ContentItem } from '../types/content'
import type { MemberAds } from '../types/home'
import type { PageQuery, PagedInside, Reply } from './reply'

/** What proves a social account: its id together with the provider's own token. */
export interface SocialProof {
  /**
   * Unbinding through `/untyingThird` sends this field alone, without the id or the token. It is
   * text, while the `type` of lists such as `/focuList` is a number.
   */
  type: string
  /**
   * Three calls take this and the token through the shared type: `/bindingThird`, `/thirdLogin`
   * and `/oneKeyBinding`. Making either optional would loosen all three at once.
   */
  open_id: string
  provider_token: string
  /** Of WeChat alone. */
  unionid?: string
}

/** Whose number it is: shown by an SMS code, or by the carrier's token. */
export interface PhoneProof {
  /**
   * All fields are optional because two kinds of proof share the type: `mobile` with
   * `verify_code`, or `token` with `appid` and `appkey`. An object with neither still compiles, so
   * the caller must see to it that one set is complete.
   */
  mobile?: string
  verify_code?: string
  token?: string
  appid?: string
  appkey?: string
}

/**
 * Keys have to begin with GET, POST or DELETE and a single space, because `PathOf` matches on that
 * shape: 'GET /user' yields '/user'. An entry that leaves out `gives` resolves to a plain `Reply`,
 * so `/logout`, which spells it out, and `/mobile/exist`, which does not, end up with the same
 * answer type.
 */
export interface AccountsCalls {
  'POST /login': {
    /**
     * The four device fields may be left out, but `source` and `clientId` must go along with the
     * number and password.
     */
    sends: {
      equipment_vendor?: string
      equipment_model?: string
      uuid?: string
      imsi?: string
      mobile: string
      password: string
      source: string
      clientId: string
    }
    gives: Reply<Token>
  }
  'GET /user': { gives: Reply<UserInfo> }
  'GET /logout': { gives: Reply }
  'POST /register': { gives: Reply }
  'POST /v1/verify-code/captcha/for-register': { sends: { phone: string }; gives: Reply<Refused> & { captcha_image_content: string; captcha_key: string } }
  'POST /v1/verify-code/verify': { sends: { verify_code: string; cache_key: string }; gives: Reply<Refused> & { cache_key: string } }
  'POST /v1/verify-code/sms': {
    sends: { phone: string; /** What the code is for. */ scene?: string }
    /**
     * `cache_key` is joined on outside `Reply<…>`, so it lies beside the reply's own fields, while
     * `code` belongs to what the reply wraps. Callers read the two at different depths.
     */
    gives: Reply<Refused & { code?: number }> & { cache_key: string }
  }
  'POST /v1/register': {
    /**
     * No phone number is among the fields. The `cache_key` has to be in hand already, so the code
     * calls must have been answered first.
     */
    sends: {
      equipment_vendor?: string
      equipment_model?: string
      uuid?: string
      imsi?: string
      source: string
      cache_key: string
      verify_code: string
      password: string
      /**
       * Nothing in the type compares this with `password`; two different texts compile just as
       * well.
       */
      password_confirmation: string
    }
    /**
     * No token is promised here, unlike in `/v1/login`, so signing in stays a call of its own.
     */
    gives: Reply<Refused>
  }
  'POST /v1/login': {
    /**
     * The same fields as `/login`, with `cache_key` and `verify_code` in place of the number and
     * password.
     */
    sends: {
      equipment_vendor?: string
      equipment_model?: string
      uuid?: string
      imsi?: string
      cache_key: string
      verify_code: string
      source: string
      clientId: string
    }
    /**
     * An intersection and not a union, so the fields of both sides can be read without narrowing
     * first. The price is that the type does not say which of them a refused login lacks; check
     * for the token before storing it.
     */
    gives: Reply<Token & Refused>
  }
  'GET /third_party_login': { gives: Reply<number | string> }
  'POST /wechat_mini_program/get_user_info': { gives: Reply }
  'POST /bindingThird': { sends: SocialProof & { name: string } }
  'POST /untyingThird': { sends: { type: string } }
  'POST /thirdLogin': { sends: SocialProof & { source: string; clientId?: string }; gives: Reply<Token> }
  'POST /oneKeyLogin': { sends: { token: string; appid: string; appkey: string; source: string }; gives: Reply<Token> }
  'POST /oneKeyBinding': { sends: SocialProof & PhoneProof & { name: string; avatar: string; clientId: string; source: string }; gives: Reply<Token> }
  'GET /user/bindingInfo': { gives: Reply<BoundAccount[]> }
  'GET /userinfo': { gives: Reply }
  'POST /userinfo/set': {
    /**
     * No key is optional, so a screen that changes one field must send the others as they stand.
     * `avatar` and `desc` may be null but not left out.
     */
    sends: {
      avatar: null | string
      name: string
      sex: Id
      birthday: string
      desc: null | string
      province_id: Id
      city_id: Id
      city_name: string
      age: string
      /**
       * The literal type `null` means the key must be present and can hold nothing else.
       */
      id: null
    }
    gives: Reply<UserInfo>
  }
  'POST /mobile/set': { sends: { mobile: string; verifyCode: string }; gives: Reply<UserInfo> }
  'POST /password/set': {
    /**
     * Just `password` and `type` are demanded. The number with its code, and the old password, are
     * optional, so the compiler does not notice when they are left out; `/password/retrieve` does
     * demand its number and code.
     */
    sends: { mobile?: string; verifyCode?: string; password: string; type: number; old_password?: string; password_confirmation?: string }
    /**
     * `message` is taken out before it is declared anew, since an intersection can narrow a field
     * but not widen it. It may be missing, one text or a list of texts, and a caller has to handle
     * all three before showing it.
     */
    gives: Omit<Reply, 'message'> & { message?: string | string[] }
  }
  'POST /password/retrieve': { sends: { mobile: string; verifyCode: string; password: string } }
  'POST /mobile/exist': { sends: { mobile: string } }
  'GET /my/index': { gives: Reply<MyCentre> }
  'POST /focuList': { sends: PageQuery & { type: number }; gives: Reply<FollowedAccount[]> }
  'GET /user/fanslists': { sends: PageQuery & { type: number }; gives: PagedInside<FollowedAccount> }
  'POST /articleLikeList': { sends: PageQuery & { type: number }; gives: PagedInside<ContentItem> }
  'POST /aso/active': { sends: { identifier: object } }
  'POST /utm': { sends: { utm: string; utm_source: string; utm_medium: string; utm_campaign: string; utm_term: string; utm_content: string } }
  'GET /my/ad_my_lists': { gives: Reply<MemberAds> }
  'POST /user/logout_apply': { gives: Reply }
  'GET /my/check_version': { gives: Reply<{ newV: string }> }
  'GET /user/follow': { sends: { id: Id; type: number }; gives: Reply<number> }
  'GET /company/reserve_list': { sends: PageQuery; gives: PagedInside<Booking> }
  'GET /config': { gives: Reply<{ msg_count: number }> }
  'POST /set_up/orientation': { sends: { type: number } }
  'GET /set_up/get_orientation': { gives: Reply<number> }
  'GET /receivers': { gives: PagedInside<AddressRecord> }
  'POST /receiver/set': {
    /**
     * `id` is the one optional field, as an address not yet stored has none. A change to a stored
     * address therefore sends the whole of it again.
     */
    sends: {
      id?: Id
      receiver_name: string
      receiver_mobile: string
      province_code: Id
      city_code: Id
      district_code: Id
      region: string
      address: string
      /**
       * A number, so the boolean of a switch has to be converted first.
       */
      is_default: number
      /** 3: written in the app. */
      from_id: number
    }
  }
  'POST /receiver/default': { sends: { id: Id } }
  'POST /receiver/del': { sends: { id: Id } }
  'GET /china_area/get_city_list': { gives: Reply<Province[]> }
  'POST /china_area/get_regeo': { sends: { location: string }; gives: Reply<City | null> }
  'GET /china_area/get_city': { gives: Reply }
  'POST /wechat_mini_program/get_qrcode': { sends: { path: string }; gives: Reply<string> }
}
