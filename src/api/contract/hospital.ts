/*
 * Types the calls for hospitals and doctors, for bookings, for signing up to a hospital's
 * activities and for hospitals that apply to settle in. The lists take filters and, where it
 * helps, a position, and give rows; the detail calls take an id. A sign-up is tied together by
 * `activity_id`, which goes from applying through `/activity_company/get_write` to the final
 * write-off. Group goods are borrowed from the campaign types.
 */
import type { Province } from '../types/accounts'
import type { ClinicGroupGoods } from '../types/campaign'
import type { Id, Named } from '../types/common'
import type { ActivitySignUp, Doctor, DoctorDetails, FaqGroup, Hospital, HospitalActivity, HospitalEntry } from '../types/hospital'
import type { RedeemReply } from '../types/order'
import type { PageQuery, PagedWithMeta, Reply } from './reply'

/**
 * The position has two spellings: `lat` and `lng` for `/company/info` and `/company/recommend`,
 * `latitude` and `longitude` for the lists and the ranking. All are optional, so an object held in
 * a variable can carry the wrong pair and still compile, and the call then goes out without the
 * names it declares.
 */
export interface HospitalCalls {
  'POST /company/reserve/up': { sends: { pool_id?: Id } }
  'POST /company/reserve/del': { sends: { pool_id?: Id } }
  'GET /activity_company/user_detail': { sends: { id: string }; gives: Reply<HospitalActivity> }
  'POST /activity_company/user_apply': { sends: { activity_id: Id } }
  'GET /activity_company/reserve': { gives: Reply }
  'POST /activity_company/reserve_off': { gives: Reply }
  'POST /activity_company/reserve_del': { gives: Reply }
  'GET /activity_company/get_write': { sends: { activity_id: string }; gives: RedeemReply<ActivitySignUp> }
  'POST /activity_company/write_off': { sends: { activity_id: Id; activity_code: string } }
  'GET /company/info': { sends: PageQuery & { lat?: number; lng?: number; id: Id; platform?: number }; gives: Reply<Hospital> }
  'POST /company/list': {
    sends: PageQuery & {
      sort: number
      keyword?: string
      city_id?: Id
      /**
       * `unknown` both here and in the answer, so a caller can send back what an earlier answer
       * held without looking inside. Reading it would need a check of its shape first.
       */
      glArr?: unknown
      is_area?: number
      nature?: number
      longitude?: number
      latitude?: number
    }
    gives: PagedWithMeta<HospitalEntry> & { glArr?: unknown }
  }
  'GET /company/recommend': { sends: { lat?: number; lng?: number; id: Id; city_id?: Id }; gives: Reply<HospitalEntry[]> }
  'POST /company/ranking': { sends: PageQuery & { sort: number; longitude?: number; latitude?: number }; gives: Reply<HospitalEntry[]> }
  'POST /company/reserve': {
    /**
     * The answer tells just whether it was done; no booking id is given, so a caller who needs the
     * record has to load `/company/reserve_list`.
     */
    sends: {
      company_id: Id
      city_id?: Id
      reserve_name: string
      reserve_sex: number
      reserve_mobile: string
      /**
       * Nothing in the type couples this flag with the cache key and code below. Those two belong
       * together, as in `/v1/register`, so send both or neither.
       */
      reserve_change_mobile?: number
      reserve_cache_key?: string
      reserve_verify_code?: string
    }
  }
  'GET /company/appoint_info': { sends: { company_id: Id }; gives: Reply<{ company?: { desc?: string } }> }
  'GET /company/nature': { gives: Reply<Named[]> }
  'POST /company/settle_in': {
    /**
     * No field is optional, so the form can be sent only when it is complete, pictures included.
     */
    sends: {
      settle_name: string
      settle_mobile: string
      company_nature: Id
      company_name: string
      company_logo: string
      company_province: string
      company_city: string
      company_area: string
      company_address: string
      /**
       * A tuple, so exactly two entries are accepted, the front first. The labels are for readers
       * alone: both entries are text, and swapping the sides still compiles.
       */
      company_idcard: [front: string, back: string]
      company_license: string
    }
  }
  'GET /company/company_group': { sends: { id: Id }; gives: Reply<{ data?: ClinicGroupGoods[] }> }
  'GET /company/group_list': { sends: { id: string }; gives: Reply<{ data?: ClinicGroupGoods[] }> }
  'POST /doctor/list': {
    /**
     * With `company_id` the list can be narrowed to the doctors of one hospital. `sort` is
     * optional here, while `/company/list` demands it.
     */
    sends: PageQuery & { company_id?: Id; is_area?: number; longitude?: number; latitude?: number; sort?: number; city_id?: Id; nature?: number }
    gives: PagedWithMeta<Doctor>
  }
  'GET /doctor/info': { sends: { id: string }; gives: Reply<DoctorDetails> }
  'GET /doctor/index': { sends: { id: string }; gives: Reply<Doctor> }
  'GET /doctor/get_info': { gives: Reply }
  'GET /doctor/faq': { gives: Reply<FaqGroup[]> }
  'GET /appoint_face/project': { gives: Reply<{ name: string; icon: string }[]> }
  'GET /china_area/all_city_list': { gives: Reply<Province[]> }
  'POST /upload': { gives: Reply }
  'POST /appoint_face/appoint': {
    /**
     * The code and its key are called `verify_code` and `verify_key` here but
     * `reserve_verify_code` and `reserve_cache_key` in `/company/reserve`, so the fields of one
     * form cannot simply be spread into the other.
     */
    sends: { project: string[]; province_id: string; city_id: string; mobile: string; verify_code: string; verify_key: string; images: string[] }
    /**
     * `message` is replaced as in `/password/set`: it may be a list of texts or be missing, so it
     * cannot go straight to a view that expects one text.
     */
    gives: Omit<Reply, 'message'> & { message?: string | string[] }
  }
  'GET /appoint_face/category_list': { gives: Reply<Named[]> }
}
