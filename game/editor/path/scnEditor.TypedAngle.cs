using System.Globalization;

namespace Tessaroon;

/// <summary>Adds tiles at a typed angle, usually that between the way in and the way out: 180 is straight ahead.</summary>
public sealed partial class scnEditor
{
    private const float MinAngleDeg = 0.01f;

    /// <summary>Whether the typed angle is measured as if the path came from the left, whatever its real direction.</summary>
    public bool useAbsoluteArbitraryAngle;

    public void SwitchArbitraryMode() => useAbsoluteArbitraryAngle = !useAbsoluteArbitraryAngle;

    public void ToggleAngleInputMode() => tileButtons.ToggleAngleBox();

    public void CreateArbitraryFloor()
    {
        if (ReadTypedTurnDeg() is not { } turnDeg) return;
        // Remove whole turns, because the sum of many angles could be the number that stands for a midspin.
        CreateFloorWithCharOrAngle((turnDeg + ReferenceDirectionDeg(selectedFloors[0])) % 360, NoPathLetter);
    }

    /// <summary>Adds a tile at the typed angle, followed by a midspin.</summary>
    public void CreateArbitraryMidspin()
    {
        if (ReadTypedTurnDeg() is not { } turnDeg) return;
        scrFloor selected = selectedFloors[0];
        if (selected.floatDirection == scrLevelMaker.midSpinAngle) selected = floors[Math.Max(0, selected.seqID - 1)];
        float angle = turnDeg + ReferenceDirectionDeg(selected);
        if (angle != 0 && MathF.Abs(angle) <= MinAngleDeg) return;
        CreateFloorWithCharOrAngle(angle % 360, NoPathLetter);
        CreateFloorWithCharOrAngle(scrLevelMaker.midSpinAngle, '!', fullSpin: true);
    }

    /// <summary>Reads the typed angle and displays the result. Null, and an empty field, if it can't be read.</summary>
    internal float? ReadTypedAngle()
    {
        bool isRead = TryReadAngle(tileButtons.TypedAngle, out float value);
        tileButtons.TypedAngle = isRead ? value.ToString(CultureInfo.InvariantCulture) : "";
        return isRead ? value : null;
    }

    /// <summary>Reads a number or a calculation such as 90+45.</summary>
    private static bool TryReadAngle(string text, out float angleDeg)
    {
        bool isRead = float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out angleDeg)
            || Arithmetic.TryEvaluate(text, out angleDeg);
        isRead &= float.IsFinite(angleDeg);
        angleDeg = isRead ? angleDeg % 360 : 0;
        return isRead;
    }

    /// <summary>How far the path turns at the selected tile; null if there is no usable angle.</summary>
    private float? ReadTypedTurnDeg()
    {
        if (isOldLevel || !SelectionIsSingle()) return null;
        if (ReadTypedAngle() is not { } value || (value != 0 && MathF.Abs(value) < MinAngleDeg)) return null;
        return selectedFloors[0].isCCW ? value - 180 : 180 - value;
    }

    private float ReferenceDirectionDeg(scrFloor floor) => useAbsoluteArbitraryAngle ? 0 : EntryDirectionDeg(floor);

    /// <summary>
    /// The direction in which the path enters a tile, in degrees: to the right for the first, and reversed by a midspin.
    /// </summary>
    internal static float EntryDirectionDeg(scrFloor floor) => floor.floatDirection switch
    {
        scrLevelMaker.sAngle => 0,
        scrLevelMaker.midSpinAngle => EntryDirectionDeg(floor.prevfloor!) + 180,
        var direction => direction,
    };
}
