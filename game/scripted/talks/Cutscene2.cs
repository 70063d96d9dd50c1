namespace Tessaroon;

/// <summary>The Overseer introduces two midspins.</summary>
public sealed class Cutscene2 : MidspinCutscene
{
    public override ref bool hasBeenSeen => ref GCS.seenCutscene2_1a;
    protected override bool isDue => Persistence.pemmelStoryProgress < 2;

    protected override IEnumerable<string> TextKeys
    {
        get
        {
            List<string> keys = [.. NumberedKeys("T2.2", 9)];
            if (HasMetMidspins) keys.Insert(4, "T2.2.pa");
            return keys;
        }
    }

    /// <summary>Whether the player knows midspins from world PA, which not every release has.</summary>
    private static bool HasMetMidspins => worldData.ContainsKey("PA") && Persistence.IsWorldComplete("PA");
}
