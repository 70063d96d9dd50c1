namespace Tessaroon;

/// <summary>Judging presses on the pivot.</summary>
public partial class scrPlanet
{
    private static readonly List<Shape> tileShapes = [];

    /// <summary>Judges a press on this planet and carries it out. Returns the planet that is the pivot afterwards.</summary>
    public scrPlanet SwitchChosen() => controller.JudgeAndApplyPress(this);

    /// <summary>
    /// Whether a further press may be punished if it comes in the same frame as the landing on a tile. It isn't if the next tiles
    /// form a quick pattern that is meant for two fingers.
    /// </summary>
    public bool GetMultipressPenalty(scrFloor floor)
    {
        const double smallAngle = 0.5253441007807851, tinyAngle = 0.2635447150096297;
        if (!controller.gameworld) return false;
        if (GetTurnAngle(floor, out scrFloor? tile) is not { } first || GetTurnAngle(tile?.nextfloor, out tile) is not { } second) return false;
        if (GetTurnAngle(tile?.nextfloor, out tile) is not { } third || GetTurnAngle(tile?.nextfloor, out _) is not { } fourth) return false;
        if (first < smallAngle && (second > smallAngle || (second < smallAngle && third > smallAngle))) return false;
        return !(first < tinyAngle && second < tinyAngle && third < tinyAngle && fourth > tinyAngle);
    }

    /// <summary>The angle travelled on a tile, or on the next one if it is a midspin. Null if there is no such tile.</summary>
    private static double? GetTurnAngle(scrFloor? floor, out scrFloor? tile)
    {
        tile = floor is { midSpin: true } ? floor.nextfloor : floor;
        return tile == null ? null : scrMisc.GetAngleMoved(tile.entryangle, tile.exitangle, !tile.isCCW);
    }
}
