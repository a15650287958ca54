import { BaseSequencer, type TestSpecification } from 'vitest/node'

const opensEveryPage = ({ moduleId }: TestSpecification) => Number(moduleId.includes('/every-page/'))

/** A fresh copy knows no durations and begins with the largest files, but those that take longest are small. */
export class LongestFirst extends BaseSequencer {
  async sort(files: TestSpecification[]) {
    const sorted = await super.sort(files)
    return sorted.sort((one, other) => opensEveryPage(other) - opensEveryPage(one))
  }
}
