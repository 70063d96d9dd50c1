/*
 * Stages a level in which some song lines are boat rides. Play goes through the verses, has Launch
 * build and row a boat for each ride, and notes which tiles the ride covers. AddPads then puts
 * pads under the corners that remain. Parts are addressed by tags made from the line or tile
 * number, so that later moves and turns reach the right ones.
 */
using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// Boats and lily pads of the <see cref="FerryRoad"/>. The level can't be played without seeing them, so they are part of its
/// file. At low visual quality, the game only shows those of its pictures whose names contain "boat" or "tile90".
/// </summary>
internal static class FerryScene
{
    /// <summary>
    /// Boat parts are placed relative to this, at depths 80 down to 75, which keeps them apart from
    /// the pads.
    /// </summary>
    private const int PadDepth = 100;
    private const double BoatSize = 100, OarSize = 62, PadSize = 38, DippedSize = 33;
    /// <summary>Distance of the oars' pivots from the middle of the boat, in tiles.</summary>
    private const double OarlockOffset = 0.58;
    /// <summary>
    /// An oar swings 32 degrees to either side of square, 64 in all. The pull takes 0.8 beats and
    /// the return the other 1.2 of a two-beat stroke.
    /// </summary>
    private const double HalfStrokeDeg = 32, PullBeats = 0.8;

    private static readonly PaperPicture
        hull = new("boat-hull", "M4 50Q6 32 24 30H64Q84 32 97 50Q84 68 64 70H24Q6 68 4 50Z"),
        deck = new("boat-deck", "M9 50Q11 36 25 35H63Q80 37 90 50Q80 63 63 65H25Q11 64 9 50Z") { ErasedLines = "M14 43H84M14 57H84M50 36V64",
            PenWidth = 0.8f },
        seats = new("boat-seats",
            "M35.3 41.8A8.2 8.2 0 1 0 35.3 58.2A8.2 8.2 0 1 0 35.3 41.8ZM64.7 41.8A8.2 8.2 0 1 0 64.7 58.2A8.2 8.2 0 1 0 64.7 41.8Z"),
        hat = new("boat-hat", "M50 42.8A7.2 7.2 0 1 0 50 57.2A7.2 7.2 0 1 0 50 42.8Z")
        {
            ErasedLines = "M50 47.4A2.6 2.6 0 1 0 50 52.6A2.6 2.6 0 1 0 50 47.4M50 43V46M50 54V57M43 50H46M54 50H57", PenWidth = 0.6f,
        },
        oar = new("boat-oar", "M50 4Q56 6 55 24H45Q44 6 50 4Z") { Lines = "M50 20V62", PenWidth = 3 },
        ears = new("boat-ears", "M51 47.8Q45 42.5 38.5 44Q42 49 51 49.2ZM51 50.8Q42 51 38.5 56Q45 57.5 51 52.2Z"),
        pad = new("tile90", "", "M50 50L96 38A47 47 0 1 0 96 62Z")
        {
            Lines = "M50 50L96 38A47 47 0 1 0 96 62ZM42 50L14 50M45 43L25 21M45 57L25 79M51 41L54 13M51 59L54 87", PenWidth = 2.6f,
        };

    /// <summary>
    /// Has to follow the pictures above, since static initialisers run in textual order and the
    /// array would otherwise hold nulls.
    /// </summary>
    public static readonly PaperPicture[] Pictures = [hull, deck, seats, ears, hat, oar, pad];

    public static void Play(Stage stage, WorldLevel level)
    {
        var boats = new List<(int From, int To)>();
        for (int line = 0; line < level.Verses.Length; line++)
        {
            if (level.Verses[line].BoatRide is not { } boatRide) continue;
            Launch(stage, line, boatRide, level.Song.Tunes[line]);
            boats.Add(boatRide.SeatTiles(stage.FirstTileOf(line)));
        }
        // Runs after the loop because the filter needs the complete list of rides. Both ends of a
        // ride's range count as part of the boat, and the first line gets no pads.
        AddPads(stage, stage.Steps.Where(step => step.Line > 0 && !boats.Exists(boat => step.Tile >= boat.From && step.Tile <= boat.To)));
    }

    private static void Launch(Stage stage, int line, BoatRide boatRide, Phrase tune)
    {
        // The boat is anchored to the tile before the line's first one, where the planets stand
        // when the ride begins.
        int first = stage.FirstTileOf(line), seat = first - 1;
        string boat = $"boat{line}", left = $"left{line}", right = $"right{line}";
        double headDeg = boatRide.HeadingDeg;
        // Each oar has two tags: the boat's, so that it travels along, and its own, so that it can
        // turn alone. The left one rests at -32 degrees and the right one at 212, its mirror
        // image, which is why they are pulled in opposite directions.
        AddPart(oar, $"{boat} {left}", 0.5, OarlockOffset, OarSize, "d9a066", -HalfStrokeDeg, 0);
        AddPart(oar, $"{boat} {right}", 0.5, -OarlockOffset, OarSize, "d9a066", 180 + HalfStrokeDeg, 0);
        AddPart(hull, boat, 0.5, 0, BoatSize, "5a2f2a", 0, 1);
        AddPart(deck, boat, 0.5, 0, BoatSize, "b06f42", 0, 2);
        AddPart(seats, boat, 0.5, 0, BoatSize, "fff3e2", 0, 3);
        AddPart(hat, boat, 0.5, 0, BoatSize, "e8c86a", 0, 4);
        AddPart(ears, boat, 0.5, 0, BoatSize, "b5705c", 0, 5);
        foreach ((int stroke, double beats, double progress) in boatRide.FindStrokes(tune.PathNotes))
        {
            // Strokes are counted from the line's first tile. A single move by the boat's tag
            // carries hull, seats and oars together.
            int tile = first + stroke;
            (double x, double y) = boatRide.OffsetAt(progress);
            stage.MoveInTiles(tile, boat, beats, x, y, BoatRide.Ease);
            Pull(tile, left, 2 * HalfStrokeDeg);
            Pull(tile, right, -2 * HalfStrokeDeg);
        }

        // Takes positions relative to the direction of travel. Upwards they are turned by 90
        // degrees, so the left oar's (0.5, 0.58) becomes (-0.58, 0.5). Higher layers get smaller
        // depths and lie on top, with the oars beneath the hull.
        void AddPart(PaperPicture picture, string tag, double along, double aside, double size, string color, double turnDeg, int layer)
        {
            (double x, double y) = boatRide.IsUpwards ? (-aside, along) : (along, aside);
            stage.AddBesideTile(seat, tag, picture.Name, x, y, size, color, 100, headDeg + turnDeg, PadDepth - 20 - layer);
        }

        // Pulls an oar through the water, then returns it slowly to where it was.
        void Pull(int tile, string tag, double deg)
        {
            stage.Turn(tile, tag, PullBeats, deg, "OutSine");
            // Starts once the pull is over. The angle 0 stands for the oar's resting position, not
            // for an absolute direction.
            stage.Turn(tile, tag, 2 - PullBeats, 0, "InOutSine", PullBeats);
        }
    }

    /// <summary>Puts a lily pad under each corner, open towards the next tile. It dips when the planets land.</summary>
    private static void AddPads(Stage stage, IEnumerable<Stage.Step> steps)
    {
        foreach (Stage.Step step in steps)
        {
            int tile = step.Tile;
            // The steps into and out of the tile, so it needs a neighbour on both sides.
            Vector2 from = stage.PositionOf(tile) - stage.PositionOf(tile - 1), to = stage.PositionOf(tile + 1) - stage.PositionOf(tile);
            // For steps one tile long, the dot product is 1 straight ahead, -1 backwards and 0 at
            // a right angle; only tiles near 0 get a pad.
            if (MathF.Abs(Vector2.Dot(from, to)) > 0.5f) continue;
            string tag = $"pad{tile}";
            // The notch in the picture faces right, so the angle of the outgoing step points it at
            // the next tile: a step up, (0, 1), gives 90 degrees.
            stage.AddBesideTile(tile, tag, pad.Name, 0, 0, PadSize, "7fbf8f", 100, Math.Atan2(to.Y, to.X) * 180 / Math.PI, PadDepth);
            stage.ScaleTo(tile, tag, 0.2, DippedSize);
            // Waits for the 0.2 beats of the dip, then takes a whole beat to grow back from 33 to
            // 38.
            stage.ScaleTo(tile, tag, 1, PadSize, 0.2);
        }
    }
}
