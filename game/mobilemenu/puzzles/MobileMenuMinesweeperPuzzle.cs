namespace Tessaroon;

/// <summary>
/// A field of mines on the empty screen at the end of the first row of worlds. If the story is installed, setting off all of them
/// opens the minesweeper game.
/// </summary>
public sealed class MobileMenuMinesweeperPuzzle : QuorBase
{
    private const float DuckSeconds = 0.1f, SoundDelaySeconds = 0.5f, SceneDelaySeconds = 0.8f;

    public MobileMenuController menuController = null!;
    public MobileMenuGrabbableMine[] mines = [];
    public bool finishPuzzle;

    public override void OnCreate()
    {
        // Hide the field until it is moved to its screen. It would be visible below the title.
        Object.SetActive(false);
        menuController.onFinishLoading += AttachToBlankScreen;
    }

    public override void Update()
    {
        // Don't finish without the minesweeper scene: the music would fade out and never return.
        if (finishPuzzle || !zephraneManager.installed || !Scenes.IsRegistered(GCNS.sceneMinesweeper)) return;
        if (!Array.TrueForAll(mines, static mine => mine.exploded)) return;
        finishPuzzle = true;
        conductor.DuckSongStart(0, DuckSeconds);
        Timer.Add(this, () =>
        {
            scrSfx.instance.PlaySfx(SfxSound.MobileMenuMinesdone, MixerGroup.SfxParent);
            Timer.Add(this, scnMinesweeper.EnterScene, SceneDelaySeconds);
        }, SoundDelaySeconds);
    }

    private void AttachToBlankScreen()
    {
        MobileMenuGroup worlds = menuController.map!.groupLUT["mainGroup"];
        Transform.SetParent(worlds.First(static screen => screen is MobileMenuBlankScreen).transform, keepWorldPosition: false);
        Object.SetActive(true);
    }
}
