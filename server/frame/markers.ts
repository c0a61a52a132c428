import { callMarkers } from 'virtual:call-markers'

/** Says how a call went in the way that the company's server has for it: by one of two markers, or by none. */
export function withMarker(path: string, answer: object): object {
  if (!('code' in answer) || !(path in callMarkers)) return answer
  const { code, ...body } = answer
  const marker = code === 401 ? 'status_code' : callMarkers[path]
  if (marker !== 'none') return { [marker!]: code, ...body }
  return code === 0 ? body : { status_code: code, ...body }
}
