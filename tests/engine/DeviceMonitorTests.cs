/*
 * Feeds a DeviceMonitor invented request times and checks which delays it counts as dropouts. Ask
 * moves the shared clock "now" forward one buffer at a time, and the tests add 12 ms between calls
 * to make a hole.
 */
using Tessaroon.Engine.Sdl;

namespace Tessaroon.Tests.Engine;

/// <summary>Simulates a sound device that requests a buffer every 5 ms.</summary>
public class DeviceMonitorTests
{
    /// <summary>
    /// 240 frames every 5 ms make 48,000 frames a second.
    /// </summary>
    private const int Frames = 240;
    private const double Every = 0.005;

    private readonly DeviceMonitor watch = new();
    private readonly Random chance = new(1);
    private double now;
    private bool isHeard = true;

    [Theory]
    [InlineData(0, true, 0, false)]
    [InlineData(1, true, 1, false)]
    [InlineData(4, true, 4, true)]
    [InlineData(4, false, 0, false)]
    public void Only_dropouts_while_sound_plays_are_counted(int holes, bool isHeard, int counted, bool isTorn)
    {
        this.isHeard = isHeard;
        Ask(5);
        for (int i = 0; i < holes; i++)
        {
            now += 0.012;
            Ask(3);
        }
        Assert.Equal((counted, isTorn), (watch.DropoutCount, watch.HasRepeatedDropouts));
        // The tolerance of 3 ms is needed because the requests around a hole are themselves
        // irregular.
        Assert.Equal(counted > 0 ? 0.012 : 0, watch.LongestDropoutSeconds, 0.003);
    }

    [Fact]
    public void Occasional_dropouts_are_tolerated()
    {
        for (int i = 0; i < 8; i++)
        {
            Ask(60);
            now += 0.012;
        }
        // The eighth hole has no request after it, so the monitor can't notice it and counts 7.
        Assert.Equal((7, false), (watch.DropoutCount, watch.HasRepeatedDropouts));
    }

    /// <summary>Requests come up to 8 ms late and sometimes 10 ms early, and the device's clock is slightly slow.</summary>
    private void Ask(double seconds)
    {
        for (int i = 0; i < seconds / Every; i++)
        {
            now += Every * 1.0001;
            // The delay is added only to the reported time and not to "now", so it doesn't build
            // up from request to request.
            double late = i % 397 == 396 ? -0.01 : 0.008 * chance.NextDouble();
            watch.RecordRequest(Frames, isHeard, now + late);
        }
    }
}
