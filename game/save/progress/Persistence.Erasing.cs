/*
 * Sets saved progress back to its starting values, together with the running game's copies of it,
 * and then saves. ClearData covers everything and ends with the story, which
 * ResetPemmelStoryProgress can also erase alone. Both pass their worlds through
 * ResetWorldProgress.
 */
namespace Tessaroon;

// Erases progress, and with it the colours and faces of the planets. Results of level files, the counters of the mini-game and
// most other settings stay.
public static partial class Persistence
{
    public static void ClearData()
    {
        // The running game has its own copy of the highest level, which must fall together with
        // the saved one.
        savedMaxLevel.Value = GCS.maxLevel = 0;
        savedCurrentLevel = "0-0";
        passedMobileTutorial = false;
        unlockedXF = unlockedXC = unlockedXH = unlockedXR = unlockedJolv = false;
        playedFirst5WorldsCutscene = playedWorld6Cutscene = false;
        acceptedAgreement = false;
        savedColorRed.Delete();
        savedColorBlue.Delete();
        SetEmojiMode(false, red: true);
        SetEmojiMode(false, red: false);
        ResetAllWorldsProgress();
        GCS.worldEntrance = null;
        GCS.lastLevelPlayed = 0;
        GCS.checkpointNum = 0;
        scrController.currentWorldString = null;
        ResetPemmelStoryProgress();
        Save();
    }

    private static void ResetWorldProgress(string world)
    {
        int index = IndexOf(world);
        SetPercentCompletion(index, 0);
        SetBestSpeedTrial(index, 0);
        SetBestPercentAccuracy(index, 0);
        SetBestPercentXAccuracy(index, 0);
        SetIsHighestPossibleAcc(index, false, save: true);
        SetWorldAttempts(index, 0);
        SetWorldAttemptsWithoutNewBest(index, 0);
        SetLevelTutorialProgress(index, 0);
        if (QelUtils.IsPemmel(world)) ResetMedalsForDLCLevel(world);
        DeleteSavedProgress(world);
    }

    private static void ResetAllWorldsProgress() => GCNS.allWorlds.ForEach(ResetWorldProgress);

    public static void ResetPemmelStoryProgress()
    {
        pemmelStoryProgress = pemmelEXProgress = 0;
        banishmentPuzzleComplete = false;
        savedT5Time.Delete();
        // Needed although ClearData has already reset all worlds, because this method can also be
        // called alone.
        GCNS.dlcWorlds.ForEach(ResetWorldProgress);
        // Only a position inside the story is moved to the start; a player who is elsewhere keeps
        // the level, and by the next check the checkpoint too.
        if (QelUtils.IsPemmel(savedCurrentLevel)) savedCurrentLevel = "0-0";
        if (QelUtils.IsPemmel(scrController.currentWorldString)) GCS.checkpointNum = 0;
        GCS.ResetStory();
        Save();
    }
}
