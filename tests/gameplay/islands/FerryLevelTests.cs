/*
 * Follows a boat through its ride in steps of 0.35 beats and checks at each step that the chosen
 * planet keeps its distance from the middle of the boat's picture. Tiles carry the planets while
 * decorations show the boat, so a drift between their events appears as a wrong distance.
 */
using System.Numerics;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Plays the ferry level as shipped. Separate events move its tiles and the pictures of its boats.</summary>
public class FerryLevelTests : PlayTest
{
    [Theory]
    [InlineData(VisualQuality.High, null, 24.2, 34.9, "boat1")]
    [InlineData(VisualQuality.Low, null, 24.2, 34.9, "boat1")]
    [InlineData(VisualQuality.Low, 62.5, 63, 70.9, "boat3")]
    public void The_planets_stay_in_the_boat_while_it_moves(VisualQuality quality, double? fromBeat, double first, double last, string boat)
    {
        const float seatFromMiddle = 0.75f;
        Persistence.visualQuality = quality;
        Load("XM-X", isAuto: true, fromBeat: fromBeat);
        Start();
        float way = 0;
        Vector3? before = null;
        for (double beat = first; beat < last; beat += 0.35)
        {
            RunUntil(() => PemmelBGScript.instance!.songBeat >= beat);
            Vector3 middle = scrDecorationManager.instance.taggedDecorations[boat][^1].Transform.Position;
            Assert.Equal(seatFromMiddle, Vector2.Distance(Controller.chosenPlanet.Transform.Position.xy(), middle.xy()), 0.05f);
            // The first step has no earlier position and adds 0.
            way += Vector3.Distance(before ?? middle, middle);
            before = middle;
        }
        // Without this, a boat that never moved would pass as well.
        Assert.InRange(way, 5, 15);
    }
}
