import { shopLists } from './lists'
import { serviceEndpoints } from './service'
import { shopEndpoints } from './shop'
import { technicianEndpoints } from './technicians'

/** Local beauty shops as their customers see them. Their orders stand among all others. */
export const shopsForCustomers = [...shopLists, ...shopEndpoints, ...serviceEndpoints, ...technicianEndpoints]
