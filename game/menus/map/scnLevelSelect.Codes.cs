/*
 * Compares typed input with a set of secret codes and starts the effect of those that match.
 * HandleCheatCodes runs through the codes in a fixed order, and its result tells the caller
 * whether to go on with other input. Codes that change the planets' look share one helper that
 * adds a white flash, while travel codes rely on the jump methods of this class or on the
 * controller.
 */
namespace Tessaroon;

/// <summary>Codes that can be typed on the map: for other looks of the planets, hidden levels, jokes and debugging.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>Written on a note behind the tree beside the second changing room.</summary>
    public const string CostumeCode = "vendrix";

    private QelCheatCode cheatIslandCheatCode = new("yoxplender"), hiddenLevelCheatCode = new("paperpath"),
        hiddenSpeedTrialCheatCode = new("paperrush"), bonusLevelCheatCode = new("wimple"), unlockAllCheatCode = new("zorpu"),
        transCheatCode = new("glimmerdusk"), minesweeperCheatCode = new("plorth"), nbCheatCode = new("pvolteam"),
        rainbowCheatCode = new("→→←←↓↑↓↑xy⏎"), faceCheatCode = new("vreem"), costumeCheatCode = new(CostumeCode),
        swirlCheatCode = new("quombertil"), jokerCheatCode = new("glumpavo");

    /// <summary>Returns false if the map must not handle other input in this frame.</summary>
    private bool HandleCheatCodes()
    {
        // In joke mode these codes are not even checked, but those further down still work.
        if (!GCS.FOOL_JOKER)
        {
            // A completed code whose jump is refused ends the method here, so the codes below are
            // not checked in that call.
            if (cheatIslandCheatCode.CheckCheatCode() && !GoToHiddenIsland()) return false;
            if (hiddenLevelCheatCode.CheckCheatCode()) EnterIfExists("XO-X", speedTrial: false);
            if (hiddenSpeedTrialCheatCode.CheckCheatCode()) EnterIfExists("XO-X", speedTrial: true);
            if (QelC.debug && bonusLevelCheatCode.CheckCheatCode()) EnterIfExists("B-X", speedTrial: false);
        }
        if (unlockAllCheatCode.CheckCheatCode() && GCS.allowDebug)
        {
            Persistence.Complete100();
            GoToLevelSelect();
            scrFlash.Flash(Color.White);
        }
        HandleAppearanceCode(transCheatCode, TransMode);
        HandleAppearanceCode(nbCheatCode, EnbyMode);
        HandleAppearanceCode(rainbowCheatCode, RainbowMode);
        HandleAppearanceCode(faceCheatCode, ToggleEmojiMode);
        if (minesweeperCheatCode.CheckCheatCode()) scnMinesweeper.EnterScene();
        HandleAppearanceCode(costumeCheatCode, CostumeMode);
        if (swirlCheatCode.CheckCheatCode()) EnableSwirlJoke();
        // The search must include inactive objects, because this line is what activates the joker.
        if (jokerCheatCode.CheckCheatCode()) World.Find<ffxMenuFoolJoker>(includeInactive: true)?.Object.SetActive(true);
        return true;
    }

    private static void HandleAppearanceCode(QelCheatCode code, Action show)
    {
        if (!code.CheckCheatCode()) return;
        show();
        scrFlash.Flash(Color.White);
    }

    /// <summary>
    /// Returns false only if the scene or a moving tile rules the jump out; true does not prove
    /// that the planet moved, as jumps to missing tiles do nothing.
    /// </summary>
    private bool GoToHiddenIsland()
    {
        if (sceneName != GCNS.sceneLevelSelect || IsOnMovingTile) return false;
        // X must be tested first: the Lyrrix arrival point (-25, 27) also has Y above 20 and would
        // otherwise lead to the crown entrance.
        if (planetTransform.Position.X < -5) JumpAndWipeWithKey(LyrrixEntrance, false);
        else if (planetTransform.Position.Y > 20) JumpAndWipeWithKey(CrownEntrance, false);
        else JumpToWorldPortal("XO", instant: false, wipeFirst: true);
        return true;
    }

    /// <summary>Does nothing if this release lacks the level.</summary>
    private static void EnterIfExists(string level, bool speedTrial)
    {
        if (QelUtils.LevelExists(level)) controller.EnterLevel(level, speedTrial);
    }

    private static void EnableSwirlJoke()
    {
        if (World.Find<ffxMenuFoolSwirl>(includeInactive: true) is { } swirl)
        {
            swirl.Object.SetActive(true);
            swirl.Start();
            swirl.StartEffect();
        }
        else GCS.FOOL_SWIRL = true;
    }
}
