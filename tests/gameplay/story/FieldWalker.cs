using System.Numerics;
using Tessaroon.Engine;

namespace Tessaroon.Tests.Gameplay;

/// <summary>Goes its ways through the fields of a level: presses when the planet that circles points where a way leads next.</summary>
/// <param name="ways">Of each field: "U", "D", "L" and "R" for the steps, and "." to wait for the next beat of the list.</param>
internal sealed class FieldWalker(HeadlessHost host, IReadOnlyList<string> ways, params double[] waits)
{
    /// <summary>The cosine of what still counts as pointing there.</summary>
    private const float Straight = 0.98f;

    private int field = -1, next, waited;

    /// <summary>Before each frame.</summary>
    public void Walk()
    {
        host.Release(KeyCode.Space);
        if (scrController.instance.currFloor is not { freeroamGenerated: true } here || here.freeroamRegion >= ways.Count) return;
        if (here.freeroamRegion != field) (field, next) = (here.freeroamRegion, 0);
        if (next >= ways[field].Length || Controller.curFreeRoamSection != field) return;
        if (ways[field][next] == '.')
        {
            if (PemmelBGScript.instance!.songBeat < waits[waited]) return;
            waited++;
            next++;
        }
        scrPlanet pivot = Controller.chosenPlanet;
        Vector3 hand = Vector3.Normalize(pivot.next.Transform.Position - pivot.Transform.Position);
        Vector3 way = ways[field][next] switch
        {
            'U' => Vector3.UnitY,
            'D' => -Vector3.UnitY,
            'L' => -Vector3.UnitX,
            _ => Vector3.UnitX,
        };
        if (Vector3.Dot(hand, way) < Straight) return;
        host.Press(KeyCode.Space);
        next++;
    }

    private static scrController Controller => scrController.instance;
}
