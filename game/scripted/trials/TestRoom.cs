namespace Tessaroon;

/// <summary>The first tiles sway, and the glass before them takes a breath.</summary>
public sealed class TestRoom : PemmelBGScript
{
    private const float Bpm = 100, PlainGlass = 0.5f, Dip = -0.1f;
    private const int SwayingTiles = 4;

    private ScreenFilter lens = null!;
    private float bulge;

    public override void OnCreate()
    {
        base.OnCreate();
        bpms = [(0, Bpm)];
        mb(-200, SwitchLensOn, 9999);
        mb(-1, LevelNameTextAway, -1);
        mb(5, DOFisheye, -1);
        mpf(-100, FloorVibes, 100);
        SortTables();
    }

    private void SwitchLensOn()
    {
        lens = (ScreenFilter)scrVfxPlus.instance.filterToComp[Filter.Fisheye];
        lens.Enabled = true;
    }

    private static void LevelNameTextAway() =>
        uiController.txtLevelName.Transform.MoveLocalYTo(100, 1, Ease.InBack).Relative();

    private void DOFisheye() => Tweens.Group()
        .Append(Tweens.To(() => bulge, value => bulge = value, Dip, beats(0.2f)))
        .Append(Tweens.To(() => bulge, value => bulge = value, 0, beats(1.5f)).WithEase(Ease.OutBack))
        .WithTarget(this);

    private void FloorVibes()
    {
        foreach (scrFloor floor in lm.listFloors.Take(SwayingTiles))
        {
            FloorResetPosition(floor);
            FloorDrunkVibe(floor, 0.5f, 0, 4, 0, 2);
            FloorDrunkVibe(floor, 0.5f, MathF.PI / 2, 4, MathF.PI / 2, 2);
        }
        // On its way back the glass swells twice as much.
        FilterIntensity.Apply(Filter.Fisheye, lens, PlainGlass + (bulge > 0 ? 2 * bulge : bulge));
    }
}
