using System.Globalization;

namespace Tessaroon;

/// <summary>Tiles at an angle that is typed: the angle between the way in and the way on, 180 going straight.</summary>
public sealed partial class scnEditor
{
    private const float LeastAngleDeg = 0.01f;

    /// <summary>Whether typed angles are measured as if the path came from the left, not from its real direction.</summary>
    public bool useAbsoluteArbitraryAngle;

    public void SwitchArbitraryMode() => useAbsoluteArbitraryAngle = !useAbsoluteArbitraryAngle;

    public void ToggleAngleInputMode() => tileButtons.ToggleTypedAngle();

    public void CreateArbitraryFloor()
    {
        if (ReadTypedTurn() is not { } turn) return;
        // Without whole turns: the sum of many tiles could be the number that means a midspin.
        CreateFloorWithCharOrAngle((turn + DirectionOf(selectedFloors[0])) % 360, NoPathLetter);
    }

    /// <summary>A tile at the typed angle and a midspin behind it.</summary>
    public void CreateArbitraryMidspin()
    {
        if (ReadTypedTurn() is not { } turn) return;
        scrFloor selected = selectedFloors[0];
        if (selected.floatDirection == scrLevelMaker.midSpinAngle) selected = floors[Math.Max(0, selected.seqID - 1)];
        float angle = turn + DirectionOf(selected);
        if (angle != 0 && MathF.Abs(angle) <= LeastAngleDeg) return;
        CreateFloorWithCharOrAngle(angle % 360, NoPathLetter);
        CreateFloorWithCharOrAngle(scrLevelMaker.midSpinAngle, '!', fullSpin: true);
    }

    /// <summary>Writes back what it has understood; null when that is nothing.</summary>
    internal float? ReadTypedAngle()
    {
        bool isRead = TryReadAngle(tileButtons.TypedAngle, out float value);
        tileButtons.TypedAngle = isRead ? value.ToString(CultureInfo.InvariantCulture) : "";
        return isRead ? value : null;
    }

    /// <summary>A number, or a sum such as 90+45.</summary>
    private static bool TryReadAngle(string text, out float angleDeg)
    {
        bool isRead = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out angleDeg)
            || Arithmetic.TryEvaluate(text, out angleDeg);
        isRead &= float.IsFinite(angleDeg);
        angleDeg = isRead ? angleDeg % 360 : 0;
        return isRead;
    }

    /// <summary>How far the path turns, in the direction of play; null when nothing usable is typed.</summary>
    private float? ReadTypedTurn()
    {
        if (isOldLevel || !SelectionIsSingle()) return null;
        if (ReadTypedAngle() is not { } value || (value != 0 && MathF.Abs(value) < LeastAngleDeg)) return null;
        return selectedFloors[0].isCCW ? value - 180 : 180 - value;
    }

    private float DirectionOf(scrFloor floor) => useAbsoluteArbitraryAngle ? 0 : DirectionInto(floor);

    /// <summary>
    /// In degrees, how the path comes to a tile: to the first one from the left, and a midspin sends it back where it came from.
    /// </summary>
    internal static float DirectionInto(scrFloor floor) => floor.floatDirection switch
    {
        scrLevelMaker.sAngle => 0,
        scrLevelMaker.midSpinAngle => DirectionInto(floor.prevfloor!) + 180,
        var direction => direction,
    };
}
