namespace Tessaroon;

/// <summary>
/// A talk before a level: a figure rises behind the path, says a few lines and sinks again; the next press starts the level.
/// <see cref="LevelCutscenes"/> lists the talks.
/// </summary>
public abstract class LevelCutscene : RisingCutscene
{
    /// <summary>One of the names in <see cref="StoryFigures"/>.</summary>
    public abstract string Speaker { get; }
    /// <summary>Whether the talk was shown since the program or the story was started. It isn't repeated.</summary>
    public abstract ref bool hasBeenSeen { get; }
    /// <summary>Whether the story hasn't gone past this talk yet.</summary>
    protected abstract bool isDue { get; }
    /// <summary>Text keys of the lines, without their common prefix.</summary>
    protected abstract IEnumerable<string> TextKeys { get; }
    /// <summary>The speaker's frame until a line changes it.</summary>
    protected virtual int InitialFrame => 0;

    public bool shouldDisplay => !QelC.skipCutscenes && !hasBeenSeen && isDue;

    public override void OnCreate()
    {
        base.OnCreate();
        speaker.SetState(InitialFrame);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        dialog.AddRange(TextKeys.Select(static key => QelString.Get($"zephraneStory.{key}")));
    }

    public void Scene2()
    {
        hasBeenSeen = true;
        Rise();
    }

    public virtual void FinishCutscene() => Sink();

    protected static IEnumerable<string> NumberedKeys(string scene, int count) =>
        Enumerable.Range(1, count).Select(number => $"{scene}.{number}");
}
