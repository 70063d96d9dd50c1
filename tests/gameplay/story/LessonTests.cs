using Tessaroon.Engine;
using Tessaroon.Probe;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the story's short levels as shipped.</summary>
public class LessonTests : PlayTest
{
    public static TheoryData<string> Lessons =>
        [.. StoryLevels.levels.Keys.Where(static level => !QelUtils.IsBossLevel(level))];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void Lessons_can_be_completed_and_leave_no_grades(string lesson)
    {
        int errors = Log.ErrorCount;
        GCS.pauseMedalStatsCurrent = [3, 3];
        Assert.True(QelUtils.LevelExists(lesson));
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

    /// <summary>These lessons share their scenery with a large level, in which much happens on later beats.</summary>
    [Theory]
    [InlineData("T4-1")]
    [InlineData("T4-4")]
    [InlineData("T5-1")]
    public void The_scenery_stays_the_same_while_a_completed_lesson_waits_for_a_key(string lesson)
    {
        Load(lesson, isAuto: true);
        Start();
        RunUntil(static () => SongTime > 40);
        Assert.Equal(States.Won, Controller.currentState);
        List<Color> atTheEnd = ColoursOfScenery();
        RunUntil(static () => SongTime > 80, fps: 10);
        Assert.Equal(atTheEnd, ColoursOfScenery());
    }

    /// <summary>In T3-1, tiles sink under waiting planets. In T5-2, the entrance of the second field becomes deadly.</summary>
    [Theory]
    [InlineData("T3-1")]
    [InlineData("T5-2")]
    public void Lessons_with_fields_can_only_be_won_by_moving_within_the_fields(string lesson)
    {
        Assert.Equal(States.Fail2, EndOf(lesson, new FieldWalker(Host, [])));
        Assert.Equal(States.Won, EndOf(lesson, FieldWalker.ForLevel(lesson, Host)));
    }

    [Fact]
    public void A_lesson_with_beams_can_also_be_won_if_the_planets_orbit_in_the_opposite_direction()
    {
        GCS.FOOL_SWIRL = true;
        States end = EndOf("T5-1", new FieldWalker(Host, []));
        GCS.FOOL_SWIRL = false;
        Assert.Equal(States.Won, end);
    }

    /// <summary>
    /// Apart from the scenes of lessons, story levels are shown at high quality whatever the player's setting is.
    /// </summary>
    [Fact]
    public void At_low_quality_a_lesson_omits_its_own_scene()
    {
        Load("T4-2");
        Assert.NotNull(World.FindObject("sunflower-drill"));
        Persistence.visualQuality = VisualQuality.Low;
        Load("T4-2");
        Assert.Null(World.FindObject("sunflower-drill"));
    }

    /// <summary>The song of this lesson begins long after the night has ended.</summary>
    [Fact]
    public void A_lesson_at_noon_is_already_bright_before_the_first_press()
    {
        Load("T4-2");
        Frames(10);
        Assert.NotNull(World.FindObject("day"));
        Assert.Null(World.FindObject("nightPaper"));
    }

    /// <summary>The Overseer must not be visible twice. Before the second lesson, it is Dedezod who talks.</summary>
    [Theory]
    [InlineData("T5-1", 0)]
    [InlineData("T5-2", 0.8f)]
    [InlineData("T5-3", 0)]
    public void The_Overseers_face_in_the_sky_is_hidden_while_he_talks(string lesson, float whileHeTalks)
    {
        Load(lesson);
        FlattenedLayers face = World.FindObject("face")!.Get<FlattenedLayers>()!;
        Controller.isCutscene = true;
        Frames(2);
        Assert.Equal(whileHeTalks, face.Opacity);
        Controller.isCutscene = false;
        Frames(35);
        Assert.Equal(0.8f, face.Opacity);
    }

    /// <summary>To the right of the sunflower, the text that asks for a press would cover the crow.</summary>
    [Fact]
    public void The_crow_waits_to_the_left_of_the_small_sunflower_until_the_song_begins()
    {
        Load("T4-2");
        Frames(10);
        Transform crow = World.FindObject("crow")!.Transform, flower = World.FindObject("small")!.Transform;
        Assert.True(crow.LocalPosition.X < flower.LocalPosition.X);
        Start();
        RunUntil(static () => PemmelBGScript.instance!.songBeat > 0);
        Assert.True(crow.LocalPosition.X > flower.LocalPosition.X);
    }

    /// <summary>At the end the view zooms out and the face grows with it. A fixed camera would cut it off.</summary>
    [Fact]
    public void The_camera_that_draws_the_face_in_the_sky_follows_its_size()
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

    private static List<Color> ColoursOfScenery() => [.. ((StoryLevel)PemmelBGScript.instance!).scenery
        .GetAllInChildren<SpriteRenderer>().Select(static picture => picture.Color)];

    private States EndOf(string lesson, FieldWalker walker)
    {
        Load(lesson);
        Start();
        Play(KeyScript.WithDelay(0, Tiles, 1), fps: 120, isOver: () =>
        {
            walker.Walk();
            return false;
        });
        RunUntil(static () => Controller.currentState is States.Fail2 or States.Won);
        return Controller.currentState;
    }
}
