namespace Tessaroon;

/// <summary>Judging presses on the pivot.</summary>
public partial class scrPlanet
{
    private static readonly List<Shape> tilesFound = [];

    /// <summary>Judges a press on this planet and carries it out. Returns the planet that is the pivot afterwards.</summary>
    public scrPlanet SwitchChosen() => controller.CarryOutPress(this);

    /// <summary>
    /// Whether a further press may be punished if it comes in the same frame as the landing on a tile. It isn't if the next tiles
    /// form a quick pattern that is meant for two fingers.
    /// </summary>
    public bool GetMultipressPenalty(scrFloor floor)
    {
        const double flat = 0.5253441007807851, flattest = 0.2635447150096297;
        if (!controller.gameworld) return false;
        if (TurnOn(floor, out scrFloor? at) is not { } first || TurnOn(at?.nextfloor, out at) is not { } second) return false;
        if (TurnOn(at?.nextfloor, out at) is not { } third || TurnOn(at?.nextfloor, out _) is not { } fourth) return false;
        if (first < flat && (second > flat || (second < flat && third > flat))) return false;
        return !(first < flattest && second < flattest && third < flattest && fourth > flattest);
    }

    /// <summary>The angle travelled on a tile, or on the next one if it is a midspin. Null if there is no such tile.</summary>
    private static double? TurnOn(scrFloor? floor, out scrFloor? at)
    {
        at = floor is { midSpin: true } ? floor.nextfloor : floor;
        return at == null ? null : scrMisc.GetAngleMoved(at.entryangle, at.exitangle, !at.isCCW);
    }
}
