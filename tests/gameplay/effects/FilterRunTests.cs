/*
 * Plays a level with a simple and an advanced filter three times, and checks that each run begins
 * with both switched off and shows the same values halfway through the fades.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

public class FilterRunTests : PlayTest
{
    /// <summary>Both filters fade in over four beats, so they are halfway at tile 4.</summary>
    private const string Events = """
        {"floor": 2, "eventType": "SetFilter", "filter": "Grayscale", "enabled": true, "intensity": 100, "duration": 4,
        "ease": "Linear"},
        {"floor": 2, "eventType": "SetFilterAdvanced", "filter": "ScreenFilter_Pixelate", "plane": "Background",
        "enabled": true, "duration": 4,
         "ease": "Linear", "filterProperties": "\"filter_PixelSize\": 1000"}
        """;

    [Fact]
    public void A_restart_clears_filters_and_they_fade_in_the_same_way_again()
    {
        LoadNew("0, 0, 0, 0, 0, 0, 0, 0, 0", Events);
        QelC.auto = true;
        for (int run = 0; run < 3; run++)
        {
            // The advanced event chooses the Background plane, so its filter is a component of the
            // background camera and is looked up there.
            ScreenFilter[] filters = [(ScreenFilter)scrVfxPlus.instance.filterToComp[Filter.Grayscale],
                scrCamera.instance.BGcam.Get<ScreenFilter>()!];
            Assert.DoesNotContain(filters, static filter => filter.Enabled);
            Start();
            RunUntil(static () => SongTime >= Tiles[4].entryTime);
            Assert.All(filters, static filter => Assert.True(filter.Enabled));
            // Halfway from 0 to 100 percent is 0.5. The pixel size of 1000 stands for 10, so its
            // halfway value is 5.
            Assert.Equal(0.5f, filters[0].Material.GetFloat("Strength"), 0.02);
            Assert.Equal(5, filters[1].Material.GetFloat("PixelSize"), 0.2);
            // The fades last from tile 2 to tile 6, so this restart at tile 4 interrupts both. The
            // next pass fails if a filter is still switched on.
            BeginAgain();
        }
    }
}
