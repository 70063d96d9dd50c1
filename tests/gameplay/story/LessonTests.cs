using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>The short levels of the story, played as they ship.</summary>
public class LessonTests : PlayTest
{
    public static TheoryData<string> Lessons =>
        [.. StoryLevels.known.Keys.Where(static level => !QelUtils.IsBossLevel(level))];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void A_lesson_is_played_to_its_portal_and_leaves_no_grades(string lesson)
    {
        int errors = Log.ErrorCount;
        GCS.pauseMedalStatsCurrent = [3, 3];
        Assert.True(QelUtils.IsLevelThere(lesson));
        Load(lesson, isAuto: true);
        Start();
        PlayToEnd();
        Assert.Equal(States.Won, Controller.currentState);
        Assert.InRange(SongTime, 24, 40);
        RunUntil(static () => Controller.canExitLevel);
        Assert.Equal(errors, Log.ErrorCount);
        Assert.Null(GCS.pauseMedalStatsCurrent);
        Assert.All(Persistence.GetMedalsForDLCLevel(lesson.Split('-')[0]), static medal => Assert.Equal(0, medal));
    }

    /// <summary>In its second field the way in becomes deadly: exact presses alone do not help there.</summary>
    [Theory]
    [InlineData("", States.Fail2)]
    [InlineData("RR", States.Won)]
    public void Who_steps_aside_in_time_wins_the_lesson_of_the_fields(string way, States end)
    {
        Load("T5-2");
        Start();
        var walker = new FieldWalker(Host, ["", way]);
        Play(KeyScript.Late(0, Tiles, 1), fps: 120, isOver: () =>
        {
            walker.Walk();
            return false;
        });
        RunUntil(() => Controller.currentState == end);
    }
}
