namespace Tessaroon;

/// <summary>Codes that can be typed on the map: for other looks of the planets, hidden levels, jokes and debugging.</summary>
public sealed partial class scnLevelSelect
{
    /// <summary>Written on a note behind the tree beside the second changing room.</summary>
    public const string CostumeWord = "vendrix";

    public QelCheatCode cheatIslandCheatCode = new("yoxplender"), hiddenLevelCheatCode = new("paperpath"),
        hiddenSpeedTrialCheatCode = new("paperrush"), bonusLevelCheatCode = new("wimple"), unlockAllCheatCode = new("zorpu"),
        transCheatCode = new("glimmerdusk"), minesweeperCheatCode = new("plorth"), nbCheatCode = new("pvolteam"),
        rainbowCheatCode = new("→→←←↓↑↓↑xy⏎"), faceCheatCode = new("vreem"), costumeCheatCode = new(CostumeWord),
        swirlCheatCode = new("quombertil"), jokerCheatCode = new("glumpavo");

    /// <summary>Returns false if the map must not handle other input in this frame.</summary>
    private bool ReadCodes()
    {
        if (!GCS.FOOL_JOKER)
        {
            if (cheatIslandCheatCode.CheckCheatCode() && !GoToHiddenIsland()) return false;
            if (hiddenLevelCheatCode.CheckCheatCode()) EnterIfThere("XO-X", speedTrial: false);
            if (hiddenSpeedTrialCheatCode.CheckCheatCode()) EnterIfThere("XO-X", speedTrial: true);
            if (QelC.debug && bonusLevelCheatCode.CheckCheatCode()) EnterIfThere("B-X", speedTrial: false);
        }
        if (unlockAllCheatCode.CheckCheatCode() && GCS.allowDebug)
        {
            Persistence.Complete100();
            GoToLevelSelect();
            scrFlash.Flash(Color.White);
        }
        ReadLook(transCheatCode, TransMode);
        ReadLook(nbCheatCode, EnbyMode);
        ReadLook(rainbowCheatCode, RainbowMode);
        ReadLook(faceCheatCode, ToggleEmojiMode);
        if (minesweeperCheatCode.CheckCheatCode()) scnMinesweeper.EnterScene();
        ReadLook(costumeCheatCode, CostumeMode);
        if (swirlCheatCode.CheckCheatCode()) StartSwirl();
        if (jokerCheatCode.CheckCheatCode()) World.Find<ffxMenuFoolJoker>(includeInactive: true)?.Object.SetActive(true);
        return true;
    }

    private static void ReadLook(QelCheatCode code, Action show)
    {
        if (!code.CheckCheatCode()) return;
        show();
        scrFlash.Flash(Color.White);
    }

    private bool GoToHiddenIsland()
    {
        if (sceneName != GCNS.sceneLevelSelect || IsOnMovingTile) return false;
        if (planetTransform.Position.X < -5) JumpAndWipeWithKey(LyrrixEntrance, false);
        else if (planetTransform.Position.Y > 20) JumpAndWipeWithKey(CrownEntrance, false);
        else JumpToWorldPortal("XO", instant: false, wipeFirst: true);
        return true;
    }

    /// <summary>Does nothing if this release lacks the level.</summary>
    private static void EnterIfThere(string level, bool speedTrial)
    {
        if (QelUtils.IsLevelThere(level)) controller.EnterLevel(level, speedTrial);
    }

    private static void StartSwirl()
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
