using Tessaroon.Engine;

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
}
