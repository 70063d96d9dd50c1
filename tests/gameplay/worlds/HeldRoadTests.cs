using Tessaroon.Probe;
using Tessaroon.Studio;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays holds for which the studio chooses how often the planets turn.</summary>
public class HeldRoadTests : PlayTest
{
    /// <summary>
    /// If the release were judged only by angle, a fast hold would leave hardly any time for it, and a slow one nearly a beat.
    /// </summary>
    [Theory]
    [InlineData(1, 0.15, States.Won)]
    [InlineData(1, 0.3, States.Fail)]
    [InlineData(7, 0.15, States.Won)]
    [InlineData(7, 0.3, States.Fail)]
    public void Holds_of_any_speed_leave_the_same_time_for_the_release(int halfTurns, double lateSeconds, States expected)
    {
        var sheet = new LevelDraft { Settings = { ["bpm"] = 100 } };
        var road = new Road();
        road.SetHoldTurns(_ => halfTurns, lengthScale: 0.5);
        road.AddTune("C5 E5:3_ G5 C6");
        road.WriteTo(sheet);
        string path = Path.Combine(Folder, "held.korvex");
        sheet.Save(path);
        Load(path);
        double hold = Tiles[2].entryTime, end = Tiles[3].entryTime;
        Assert.Equal(1.8, end - hold, 1e-3);
        Start();
        Play(new KeyScript([(Tiles[1].entryTime, 0), (hold, end + lateSeconds), (Tiles[4].entryTime, 0)]));
        Assert.Equal(expected, Controller.currentState);
    }
}
