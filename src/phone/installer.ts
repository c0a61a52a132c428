import { saveFile } from './album'

/** Hands a downloaded package to the phone's installer. Rejects when it can't be installed. */
export type InstallPackage = (file: Blob, name: string) => Promise<void>

/** A browser keeps the package among its downloads, where the phone offers to install it. */
const browserInstall: InstallPackage = async (file, name) => saveFile(file, name)

export const installPackage: InstallPackage = (file, name) => (window.LumiveyShell?.installPackage ?? browserInstall)(file, name)
