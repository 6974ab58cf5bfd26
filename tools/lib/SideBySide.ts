import { BaseSequencer, type TestSpecification } from 'vitest/node'

/**
 * The order in which files of tests begin. Plays and pages go side by side: pages alone would wait for each other, since
 * one process draws for them all, while processors have nothing to do. The many small files come last and fill the gaps.
 */
export class SideBySide extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const projects = new Map<string, TestSpecification[]>()
    // the longest of each project come first
    for (const file of await super.sort(files)) {
      const { name } = file.project
      projects.set(name, [...(projects.get(name) ?? []), file])
    }
    return [...projects]
      .flatMap(([name, files]) =>
        files.map((file, i) => ({ file, turn: (name === 'parts' ? 1 : 0) + i / files.length })),
      )
      .sort((a, b) => a.turn - b.turn)
      .map(({ file }) => file)
  }
}
