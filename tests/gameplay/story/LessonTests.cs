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

    /// <summary>On the island a tile sinks under who stands still; in the Overseer's second field the way in becomes deadly.</summary>
    [Theory]
    [InlineData("T3-1")]
    [InlineData("T5-2")]
    public void Lessons_with_fields_are_lost_by_exact_presses_alone_and_won_by_who_steps_aside(string lesson)
    {
        Assert.Equal(States.Fail2, EndOf(lesson, new FieldWalker(Host, [])));
        Assert.Equal(States.Won, EndOf(lesson, FieldWalker.Through(lesson, Host)));
    }

    [Fact]
    public void Beams_keep_clear_of_planets_that_go_the_other_way_round_in_April()
    {
        GCS.FOOL_SWIRL = true;
        States end = EndOf("T5-1", new FieldWalker(Host, []));
        GCS.FOOL_SWIRL = false;
        Assert.Equal(States.Won, end);
    }

    /// <summary>For all else of the story quality is high, whatever the player wants.</summary>
    [Fact]
    public void Who_wants_low_quality_sees_a_lesson_without_its_scene()
    {
        Load("T4-2");
        Assert.NotNull(World.FindObject("sunflower-drill"));
        Persistence.visualQuality = VisualQuality.Low;
        Load("T4-2");
        Assert.Null(World.FindObject("sunflower-drill"));
    }

    /// <summary>Its song begins long after the night of its day.</summary>
    [Fact]
    public void A_lesson_at_noon_waits_for_its_first_press_in_daylight()
    {
        Load("T4-2");
        Frames(10);
        Assert.NotNull(World.FindObject("day"));
        Assert.Null(World.FindObject("nightPaper"));
    }

    /// <summary>Else he would be in the picture twice. Before the second lesson it is Dedezod who talks.</summary>
    [Theory]
    [InlineData("T5-1", 0)]
    [InlineData("T5-2", 0.8f)]
    [InlineData("T5-3", 0)]
    public void The_face_in_the_sky_comes_when_the_Overseer_has_left_the_road(string lesson, float whileHeTalks)
    {
        Load(lesson);
        LayersAsOne face = World.FindObject("face")!.Get<LayersAsOne>()!;
        Controller.isCutscene = true;
        Frames(2);
        Assert.Equal(whileHeTalks, face.Opacity);
        Controller.isCutscene = false;
        Frames(35);
        Assert.Equal(0.8f, face.Opacity);
    }

    /// <summary>In front of the row the words that ask for a press would cover it.</summary>
    [Fact]
    public void The_crow_waits_on_the_other_side_of_the_small_sunflower()
    {
        Load("T4-2");
        Frames(10);
        Transform crow = World.FindObject("crow")!.Transform, flower = World.FindObject("small")!.Transform;
        Assert.True(crow.LocalPosition.X < flower.LocalPosition.X);
        Start();
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 0);
        Assert.True(crow.LocalPosition.X > flower.LocalPosition.X);
    }

    /// <summary>The view steps back at the end, and would see him grow out of his picture.</summary>
    [Fact]
    public void The_face_in_the_sky_is_photographed_as_large_as_it_hangs_there()
    {
        Load("T5-3", isAuto: true);
        Start();
        Camera camera = World.FindObject("Photo")!.GetInChildren<Camera>()!;
        float before = camera.Size;
        PlayToEnd();
        Frames(120);
        Assert.InRange(camera.Size, 1.2f * before, 10 * before);
        Assert.Equal(camera.Transform.WorldScale.Y, camera.Size, 0.01f);
    }

    private States EndOf(string lesson, FieldWalker walker)
    {
        Load(lesson);
        Start();
        Play(KeyScript.Late(0, Tiles, 1), fps: 120, isOver: () =>
        {
            walker.Walk();
            return false;
        });
        RunUntil(static () => Controller.currentState is States.Fail2 or States.Won);
        return Controller.currentState;
    }
}
