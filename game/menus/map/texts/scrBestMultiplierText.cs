using System.Globalization;

namespace Tessaroon;

/// <summary>
/// The best speed in a world's speed trial. While the planet is in front of the trial, or has selected it on an island, usually
/// also the speed that is still required.
/// </summary>
public sealed class scrBestMultiplierText : QuorBase
{
    public string world = "";
    /// <summary>Whether the planet is in front of the speed trial.</summary>
    public bool planetIsIn;
    public Text text = null!;
    private (int X, int Y) prevPlanetPosition = (-1000, -1000), speedTrialPosition;

    private bool IsOnIsland => QelUtils.IsXtra(world) || QelUtils.IsLyrrixWorld(world);

    public override void OnCreate()
    {
        text = Get<Text>()!;
        UpdateText(showLongVersion: false);
    }

    public override void Start()
    {
        QelString.SetLocalizedFont(text);
        if (scrPortal.portals.TryGetValue(world, out scrPortal? portal)) speedTrialPosition = portal.trialPosition;
    }

    public override void Update()
    {
        if (!controller.setupComplete || IsOnIsland) return;
        (int, int) tile = controller.chosenPlanet.cell;
        if (tile == prevPlanetPosition) return;
        prevPlanetPosition = tile;
        if (planetIsIn == (tile == speedTrialPosition)) return;
        planetIsIn = !planetIsIn;
        UpdateText(planetIsIn);
    }

    public void UpdateText(bool showLongVersion)
    {
        if (!text.Exists()) return;
        GCNS.WorldData data = worldData[world];
        // In worlds without checkpoints, the best speed shown is at least 1.
        float best = MathF.Max(Persistence.GetBestSpeedMultiplier(data.index), data.hasCheckpoints ? 0 : 1);
        bool isPassed = Persistence.IsSpeedTrialComplete(data.index);
        text.Content = showLongVersion ? FormatLongVersion(best, isPassed)
            : QelString.Get("levelSelect.multiplier", ("multiplier", FormatMultiplier(best)));
        // Islands leave out this heading. On the Xtra island, it is beside the tile that switches to speed trials.
        if (!IsOnIsland) text.Content = $"{QelString.Get("levelSelect.SpeedTrial")}\n{text.Content}";
        if (isPassed && (world != "B" || !showLongVersion)) text.Color = gc.goldTextColor.WithAlpha(text.Color.A);
        if (showLongVersion && IsOnIsland) text.Color = text.Color.WithAlpha(1);
        else if (QelUtils.IsCrownWorld(world) || QelUtils.IsLyrrixWorld(world)) text.Color = text.Color.WithAlpha(0);
    }

    private string FormatLongVersion(float best, bool isPassed)
    {
        string content = QelString.Get("levelSelect.SpeedTrialBest", ("bestMultiplier", FormatMultiplier(best)));
        if (world == "B" || isPassed) return content;
        string key = world == "XO" ? "levelSelect.SpeedTrialAimNoCheckpoints" : "levelSelect.SpeedTrialAim";
        return content + "\n" + QelString.Get(key, ("aimMultiplier", FormatMultiplier(Persistence.GetSpeedTrialAimForWorld(world))));
    }

    private static string FormatMultiplier(float multiplier) => multiplier.ToString("0.0", CultureInfo.InvariantCulture);
}
