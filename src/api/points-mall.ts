import { get } from './request'

export const getMallCenterData = get('/mall/config')
export const getCateListData = get('/mall/catelist')
/** With `prepare` 1: the sort options alone. */
export const getMallCpListData = get('/mall/goodslist')
export const getRecordListData = get('/mall/orderlist')
export const getRecordDetailData = get('/mall/orderdetail')
export const getDewbitDetailData = get('/mall/integraldetail')
