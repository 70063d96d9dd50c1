/*
 * Checks that dialogs without a window take their answers from a queue, in order, and count as
 * cancelled when an answer is empty or missing.
 */
using System.Collections;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

public class FileDialogTests : EngineTest
{
    private readonly List<string> chosen = [];

    [Fact]
    public void Headless_file_dialogs_return_the_queued_answers_and_are_otherwise_cancelled()
    {
        using var host = new HeadlessHost();
        string file = Path.Combine(Path.GetTempPath(), "songs", "a.ogg");
        host.AnswerDialog(file, "b.ogg");
        host.AnswerDialog();
        new SceneObject("asker").Add<Asker>().StartRoutine(Ask());
        // The routine is waiting at its first dialog, which is answered only once frames run.
        Assert.Empty(chosen);
        for (int i = 0; i < 4; i++) host.RunFrame();
        // Three dialogs use two answers: two files, then the empty answer, then none at all. Both
        // saves therefore end with a null path.
        Assert.Equal([file, "b.ogg", "nothing", "nothing"], chosen);
    }

    private IEnumerator Ask()
    {
        FileChoice several = FileDialogs.OpenSeveral("Open", null, new FileFilter("Songs", "ogg", "mp3"));
        yield return several;
        chosen.AddRange(several.Paths);
        for (int i = 0; i < 2; i++)
        {
            FileChoice save = FileDialogs.Save("Save", null, "level");
            // The save dialog must start in the folder of the files chosen before, even after a
            // cancelled one.
            Assert.Equal("songs", Path.GetFileName(Path.GetDirectoryName(save.InitialPath)));
            yield return save;
            chosen.Add(save.Path ?? "nothing");
        }
    }

    /// <summary>
    /// Exists only because a routine needs a component to run on.
    /// </summary>
    private sealed class Asker : Component;
}
