using Tessaroon.Engine;

namespace Tessaroon.Tests.Menus;

/// <summary>
/// The story's cutscenes: lines only use actions that exist, and the story continues whether they are read or skipped.
/// </summary>
public sealed class StoryTalkTests : MapTest
{
    private readonly List<string> complaints = [];

    private static PemmelCutsceneScript Scene => World.FindAll<PemmelCutsceneScript>().Single();

    public StoryTalkTests()
    {
        Log.Written += KeepComplaints;
        QelC.skipCutscenes = false;
    }

    public override void Dispose()
    {
        Log.Written -= KeepComplaints;
        base.Dispose();
    }

    public static TheoryData<string> Levels => [.. LevelCutscenes.factories.Keys];

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_talk_before_a_level_only_uses_existing_actions_and_is_shown_once(string level)
    {
        OpenTalk(level);
        // The lines of T2-3 don't use SpinOff, because the midspins leave when the talk ends.
        AssertFits(Scene, level == "T2-3" ? ["SpinOff"] : []);
        ReadAll();
        Assert.True(((LevelCutscene)World.Find<PemmelCutsceneScript>()!).hasBeenSeen);
        Assert.Empty(complaints);

        // The talk isn't repeated, so that the first press starts the level.
        OpenTalk(level);
        Assert.False(Controller.isCutscene);
    }

    [Fact]
    public void With_cutscenes_switched_off_the_level_can_start_immediately()
    {
        QelC.skipCutscenes = true;
        OpenTalk("T2-2");
        Assert.False(Controller.isCutscene);
    }

    [Fact]
    public void Continuing_a_saved_run_at_its_checkpoint_does_not_repeat_the_talk_before_the_level()
    {
        Persistence.SetSavedProgress(new()
        {
            ["level"] = "T5-X", ["checkpointNum"] = 256, ["hitMargins"] = "3", ["lastHitMarginsSize"] = 1,
        });
        GCS.internalLevelName = "T5-X";
        Scenes.Load(GCNS.sceneGame);
        RunUntil(static () => scnGame.instance is { isLoading: false } && Controller.currentState == States.Start);
        Assert.Equal(256, GCS.checkpointNum);
        Assert.Empty(World.FindAll<LevelCutscene>());
    }

    /// <summary>Progress is saved after each cutscene, whether the player reads the lines or skips them.</summary>
    [Theory]
    [InlineData(0.1)]
    [InlineData(6)]
    public void Three_cutscenes_above_the_bed_lead_from_a_new_save_to_the_hub_under_it(double secondsAPress)
    {
        OpenHub();
        Assert.False(Controller.isCutscene);
        Assert.True(scrPortal.portals["T1"].hidden);
        Walk("ul");
        RunUntil(static () => Controller.isCutscene);
        AssertFits(Scene);
        ReadAll(secondsAPress);
        AssertOnDisk(1);
        Wait(3);
        Assert.False(scrPortal.portals["T1"].hidden);
        Assert.True(scrPortal.portals["T3"].hidden);
        Assert.Equal((8, 12), Place);

        Win("T1", "T2");
        bool isThirdThere = !GCNS.worldData["T3"].doNotBuild;
        OpenHub();
        Assert.True(Controller.isCutscene);
        AssertFits(Scene);
        if (isThirdThere)
        {
            ReadAll(secondsAPress);
            AssertOnDisk(2);
            Wait(3);
            Assert.False(scrPortal.portals["T3"].hidden);
            Win("T3");
            OpenHub();
            AssertFits(Scene);
        }
        ReadAll(secondsAPress, static () => QuorBase.sceneName == GCNS.scenePemmelMenu2);
        AssertOnDisk(3);
        Assert.Empty(complaints);
    }

    [Fact]
    public void The_keyboard_of_55_tiles_slides_in_and_later_disappears()
    {
        OpenHub();
        Walk("ul");
        List<scrFloor> keys = World.FindAll<scrFloor>().FindAll(static floor => floor.Object.Name.StartsWith("Floor freeroam")
            || floor.Object.Name.StartsWith("Name Entry-"));
        Assert.Equal((55, 30), (keys.Count, keys.Count(static key => key.Object.GetInChildren<Text>() != null)));
        Assert.All(keys, static key => Assert.False(key.isLandable));
        ReadTo(3);
        Wait(2);
        Assert.All(keys, static key => Assert.InRange(key.Transform.Position.X, 10.9f, 21.1f));
        ReadTo(6);
        Wait(2);
        Assert.All(keys, static key => Assert.Equal(0, key.floorRenderer.Material.GetFloat(scrFloor.ShaderProperty_Alpha)));
    }

    /// <summary>The scene in which the sky tears can't be skipped and has no text box, unlike the ending after it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Winning_two_harder_worlds_tears_the_sky_once_and_the_ending_can_still_be_read(bool isPhone)
    {
        QelC.forceMobile = isPhone;
        Persistence.pemmelStoryProgress = 6;
        Win("T1EX", "T2EX");
        OpenHub("scnPemmelMenu0");
        Cutscene8 scene = World.Find<Cutscene8>()!;
        Assert.True(Controller.isCutscene);
        Assert.Contains("CrackState1", scene.dialog.Single());
        ReadAll();
        Assert.Equal((2, 1), (Persistence.pemmelEXProgress, scene.crack!.crack.curFrame));
        Wait(1.5);

        if (isPhone)
        {
            // The ending has its own screens, beside those of the hub.
            Assert.Single(World.FindAll<MobileMenuTitle>());
            MobileMenuController.instance!.MoveInDirection(MoveDirection.Right, fromKeyboard: false, playSound: false);
        }
        else Walk("uuu");
        RunUntil(static () => Controller.isCutscene);
        AssertFits(scene, "ShowCrack", "BackFromCrack", "EndScene", "CrackState0", "CrackState1", "CrackState2", "CrackState3");
        Wait(1);
        Assert.True(scene.scene_text.RectTransform.LocalPosition.Y > -1000);
        ReadAll();
        Wait(2.5);
        AssertOnDisk(7);
        if (isPhone) Assert.True(MobileMenuController.instance!.currentScreen is MobileMenuPortalScreen { world: "T1EX" });
        Assert.Empty(complaints);
    }

    private void OpenTalk(string level)
    {
        Scenes.Load($"Talk {level}");
        RunUntil(() => QuorBase.sceneName == $"Talk {level}" && Controller.Exists());
        Wait(0.5);
    }

    private void OpenHub(string hub = "scnPemmelMenu1")
    {
        // Wait for the new scene: if the same hub was open before, its name doesn't change.
        Scenes.Load(hub);
        Wait(0.1);
        RunUntil(() => QuorBase.sceneName == hub && Controller.Exists() && Controller.currentState == States.PlayerControl);
        Wait(1.1);
    }

    private static void Win(params string[] worlds)
    {
        foreach (string world in worlds) Persistence.CompleteWorld(GCNS.worldData[world].index);
    }

    /// <summary>
    /// Asserts that the lines only use existing actions and frames, and that they use all actions except the spare ones and those
    /// that switch skipping on and off.
    /// </summary>
    private static void AssertFits(PemmelCutsceneScript scene, params string[] spare)
    {
        var called = new HashSet<string>();
        foreach (TextEvent code in scene.dialog.SelectMany(static line => new DialogText(line, 45).Events))
            if (code.iEvent == TextEventKind.Runnable) called.Add(code.args[1]);
            else if (code.iEvent == TextEventKind.CharacterState)
                Assert.InRange(int.Parse(code.args[2]), 0, scene.characters[int.Parse(code.args[1])].frames.Count - 1);
        called.Add("OnComplete");
        Assert.Subset(scene.runnables.Keys.ToHashSet(), called);
        Assert.Empty(scene.runnables.Keys.Except(called).Except(spare).Except(["Skippable", "Unskippable"]));
    }

    private void ReadAll(double secondsAPress = 0.3, Func<bool>? isOver = null)
    {
        isOver ??= static () => !Controller.isCutscene;
        for (int press = 0; press < 600 && !isOver(); press++)
        {
            Wait(secondsAPress);
            if (!isOver()) Tap();
        }
        Assert.True(isOver(), "the scene never ended");
    }

    /// <summary>Reads on until this line, counted from 1, is shown completely.</summary>
    private void ReadTo(int line)
    {
        for (int press = 0; press < 100 && Scene.curTextString < line - 1; press++)
        {
            Wait(0.3);
            Tap();
        }
        RunUntil(static () => Scene.scene_text.VisibleCharacters > Scene.actualLength);
    }

    private void AssertOnDisk(int progress)
    {
        Assert.Equal(progress, Persistence.pemmelStoryProgress);
        Wait(1);
        // The file is written on another thread, and the simulated game runs faster than the disk.
        bool isWritten = SpinWait.SpinUntil(
            () => File.Exists(General) && File.ReadAllText(General).Contains($"\"dlcStoryProgress\":{progress}"), 60_000);
        Assert.True(isWritten, $"{General} does not say {progress}");
    }

    private void KeepComplaints(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Warning) complaints.Add(entry.FullText);
    }
}
