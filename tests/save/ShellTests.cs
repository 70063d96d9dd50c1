/*
 * Checks the parts around play itself: level-name rules, the route out of the splash scene, the
 * story entrance, the credits roll and the presence helpers. The name, credits and presence tests
 * pass plain values to static helpers and compare the results. The splash and entrance tests set
 * up static state first, then run scenes or construct objects and read what these changed.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Save;

public class ShellTests : SaveTest
{
    [Theory]
    [InlineData("T1-3", true, false)]
    [InlineData("T3EX", true, false)]
    [InlineData("1EX", false, true)]
    [InlineData("1-3", false, false)]
    [InlineData("", false, false)]
    public void The_expansion_of_a_level_is_recognised_by_its_name(string level, bool isStory, bool isSecond)
    {
        Assert.Equal((isStory, isSecond), (QelUtils.IsPemmel(level), QelUtils.IsOxmire(level)));
        // A level counts as playable here only if neither check claims its name, so "1-3" and the
        // empty name pass while "T3EX" and "1EX" do not.
        Assert.Equal(!isStory && !isSecond, QelUtils.CheckDLCLevelPlayable(level));
    }

    /// <summary>The calibration opens by itself only once until the game is closed, so leaving it leads to the map.</summary>
    [Theory]
    [InlineData(AudioOutputType.Bluetooth, GCNS.sceneCalibration, false)]
    [InlineData(AudioOutputType.Speaker, "scnLevelSelect", true)]
    [InlineData(AudioOutputType.Other, "scnLevelSelect", true)]
    public void Only_unknown_Bluetooth_outputs_open_the_calibration_at_the_start_and_only_once(AudioOutputType type, string first, bool isOffered)
    {
        // Empty builders are enough for the two destinations, since only the name of the active
        // scene is read.
        foreach (string scene in new[] { GCNS.sceneLevelSelect, GCNS.sceneCalibration }) Scenes.Register(scene, static () => { });
        Scenes.Register(GCNS.sceneSplash, SplashScene.Build);
        scrConductor.currentPreset = new CalibrationPreset { confident = false, outputType = type };
        // Tuple items are evaluated left to right, so the splash has run before offersCalibration
        // is read.
        Assert.Equal((first, isOffered), (OpenedBySplash(), scnLevelSelect.offersCalibration));
        Assert.Equal(GCNS.sceneLevelSelect, OpenedBySplash());
        // These static values outlive the test case, so they are put back for whatever runs next.
        scrConductor.currentPreset = default;
        scnLevelSelect.offersCalibration = false;
        GCS.planBeforeCalibration = null;
    }

    private static string OpenedBySplash()
    {
        Scenes.Load(GCNS.sceneSplash);
        // The splash must have handed over to the next scene within these two frames.
        Frames(2);
        return Scenes.Active.Name;
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_closed_entrance_to_the_story_says_why_once_the_first_world_is_complete(int completedWorlds, bool hasNotice)
    {
        for (int world = 0; world < completedWorlds; world++) Persistence.CompleteWorld(world);
        scrZephraneEntrance entrance = null!;
        World.Construct(() =>
        {
            entrance = new SceneObject("entrance").Add<scrZephraneEntrance>();
            entrance.logoEN = new SceneObject("logo").Add<SpriteRenderer>();
            entrance.logoCN = new SceneObject("logo").Add<SpriteRenderer>();
            entrance.disabledHolder = SceneObject.MakeRect("notice");
            entrance.disabledHolderText = entrance.disabledHolder.Add<Text>();
        });
        // The entrance stays closed in both cases; completing world 0 only reveals the notice and
        // logo.
        Assert.False(entrance.Object.IsActive);
        Assert.Equal((hasNotice, hasNotice), (entrance.disabledHolder.IsActive, entrance.logoEN.Object.IsActive));
        // The text is expected even while its holder is hidden.
        Assert.Equal("This expansion is not installed", entrance.disabledHolderText.Content);
    }

    [Fact]
    public void Credits_list_people_below_their_roles_and_leave_out_empty_roles()
    {
        // A plus sign stacks two headings over one name. Roles with no name or an empty one
        // vanish, yet the lone subtitle key still prints.
        string roll =
            CreditsTable.TextOf([["music+soundDesign", "tessaroon"], ["curation"], ["specialThanks", ""],
            ["localization", "credits.language.german", "tessaroon"], ["levelSelect.subtitle"]], 34);
        Assert.Equal("""
            <color=#ffffffaa><size=34>Music</size></color>
            <color=#ffffffaa><size=34>Sounds</size></color>
            The Tessaroon team

            <color=#ffffffaa><size=42>Translation</size></color>
            <color=#ffffffaa><size=34>German: </size></color>The Tessaroon team

            A journey of two planets


            """.ReplaceLineEndings("\n"), roll);
    }

    [Fact]
    public void Presence_texts_are_truncated_to_60_characters()
    {
        Assert.Equal(new string('x', 60), DiscordController.Validate(new string('x', 60)));
        // 57 characters plus three dots make exactly 60.
        Assert.Equal(new string('x', 57) + "...", DiscordController.Validate(new string('x', 61)));
    }

    /// <summary>
    /// Entries read month/day,user, one per line; malformed lines and other users are passed over,
    /// and a trailing "\r\n" does no harm.
    /// </summary>
    [Theory]
    [InlineData("3/14,42", true)]
    [InlineData("3/15,42", false)]
    [InlineData("nonsense\n3/14\n3/14,7\n3/14,42\r\n", true)]
    [InlineData("", false)]
    public void A_birthday_is_recognised_by_date_and_user(string list, bool isToday) =>
        Assert.Equal(isToday, DiscordController.IsBirthdayOf(42, new DateTime(2026, 3, 14), list));
}
