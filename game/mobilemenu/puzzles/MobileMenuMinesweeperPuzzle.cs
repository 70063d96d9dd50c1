namespace Tessaroon;

/// <summary>A field of mines on the last screen of the worlds. Whoever sets off all of them gets more.</summary>
public sealed class MobileMenuMinesweeperPuzzle : QuorBase
{
    private const float DuckSeconds = 0.1f, SecondsToSound = 0.5f, SecondsToScene = 0.8f;

    public MobileMenuController menuController = null!;
    public MobileMenuGrabbableMine[] mines = [];
    public bool finishPuzzle;

    public override void OnCreate()
    {
        // Until it has its screen it would lie below the title.
        Object.SetActive(false);
        menuController.onFinishLoading += LieDown;
    }

    public override void Update()
    {
        // Without the scene there is nothing to finish: the music would not come back.
        if (finishPuzzle || !zephraneManager.installed || !Scenes.IsRegistered(GCNS.sceneMinesweeper)) return;
        if (!Array.TrueForAll(mines, static mine => mine.exploded)) return;
        finishPuzzle = true;
        conductor.DuckSongStart(0, DuckSeconds);
        Timer.Add(this, () =>
        {
            scrSfx.instance.PlaySfx(SfxSound.MobileMenuMinesdone, MixerGroup.SfxParent);
            Timer.Add(this, scnMinesweeper.EnterScene, SecondsToScene);
        }, SecondsToSound);
    }

    private void LieDown()
    {
        MobileMenuGroup worlds = menuController.map!.groupLUT["mainGroup"];
        Transform.SetParent(worlds.First(static screen => screen is MobileMenuBlankScreen).transform, keepWorldPosition: false);
        Object.SetActive(true);
    }
}
