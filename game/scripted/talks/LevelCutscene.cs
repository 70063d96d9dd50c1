namespace Tessaroon;

/// <summary>
/// A talk before a level: somebody rises behind the road, says a few lines and sinks again; the next press starts the level.
/// <see cref="LevelCutscenes"/> says which level has which.
/// </summary>
public abstract class LevelCutscene : RisingCutscene
{
    /// <summary>A figure of <see cref="StoryFigures"/>.</summary>
    public abstract string Speaker { get; }
    /// <summary>Once in a run of the game is enough.</summary>
    public abstract ref bool hasBeenSeen { get; }
    /// <summary>The story has not come past it.</summary>
    protected abstract bool isDue { get; }
    /// <summary>Without what all keys begin with.</summary>
    protected abstract IEnumerable<string> Keys { get; }
    /// <summary>How the speaker looks before he says anything.</summary>
    protected virtual int Mood => 0;

    public bool shouldDisplay => !QelC.skipCutscenes && !hasBeenSeen && isDue;

    public override void OnCreate()
    {
        base.OnCreate();
        speaker.SetState(Mood);
        runnables["Scene2"] = Scene2;
        runnables["OnComplete"] = FinishCutscene;
        dialog.AddRange(Keys.Select(static key => QelString.Get($"zephraneStory.{key}")));
    }

    public void Scene2()
    {
        hasBeenSeen = true;
        Rise();
    }

    public virtual void FinishCutscene() => Sink();

    protected static IEnumerable<string> Numbered(string scene, int count) =>
        Enumerable.Range(1, count).Select(number => $"{scene}.{number}");
}
