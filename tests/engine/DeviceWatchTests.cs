using Tessaroon.Engine.Sdl;

namespace Tessaroon.Tests.Engine;

/// <summary>What a sound device's requests tell; its own clock asks for a buffer every 5 ms here.</summary>
public class DeviceWatchTests
{
    private const int Frames = 240;
    private const double Every = 0.005;

    private readonly DeviceWatch watch = new();
    private readonly Random chance = new(1);
    private double now;
    private bool isHeard = true;

    [Theory]
    [InlineData(0, true, 0, false)]
    [InlineData(1, true, 1, false)]
    [InlineData(4, true, 4, true)]
    [InlineData(4, false, 0, false)]
    public void Only_lost_time_counts_as_a_hole(int holes, bool isHeard, int counted, bool isTorn)
    {
        this.isHeard = isHeard;
        Ask(5);
        for (int i = 0; i < holes; i++)
        {
            now += 0.012;
            Ask(3);
        }
        Assert.Equal((counted, isTorn), (watch.GapCount, watch.IsTorn));
        Assert.Equal(counted > 0 ? 0.012 : 0, watch.MissedSeconds, 0.003);
    }

    [Fact]
    public void A_hole_now_and_then_is_forgiven()
    {
        for (int i = 0; i < 8; i++)
        {
            Ask(60);
            now += 0.012;
        }
        Assert.Equal((7, false), (watch.GapCount, watch.IsTorn));
    }

    /// <summary>Each request is late by its own time, now and then one comes early, and the device's second is a little long.</summary>
    private void Ask(double seconds)
    {
        for (int i = 0; i < seconds / Every; i++)
        {
            now += Every * 1.0001;
            double late = i % 397 == 396 ? -0.01 : 0.008 * chance.NextDouble();
            watch.Note(Frames, isHeard, now + late);
        }
    }
}
