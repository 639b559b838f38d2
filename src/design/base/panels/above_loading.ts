let questions = 0;

const mark = () => document.documentElement.toggleAttribute("data-asks", questions > 0);

/** What people have to answer before the work can go on: a `LoadingOverlay` lies above all dialogs, and makes room for this one. */
export async function aboveLoading<Answer>(question: Promise<Answer>): Promise<Answer> {
  questions++;
  mark();
  try {
    return await question;
  } finally {
    questions--;
    mark();
  }
}
