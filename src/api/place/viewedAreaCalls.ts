import { get, post } from '../client/call'

export const addHistoryArea = post<unknown, object>('/brenu/api/tUserHistory')
export const getHistoryArea = get('/brenu/api/tUserHistory/viewHistoryArea/list')
/** The areas viewed most, by everybody. */
export const getHotArea = get('/brenu/api/tUserHistory/viewHistoryHot/list')
