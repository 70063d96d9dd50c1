/*
 * Picks a tile's picture by the angle between its two arms, in whole degrees, and turns the
 * renderer to match them. The same arms, entryangle and exitangle, give the clickable area of a
 * tile without a mesh, so both angles must be set before either use.
 */
namespace Tessaroon;

/// <summary>The older look: a ready picture for each angle between the arms, turned into place.</summary>
public sealed partial class scrFloor
{
    public SpriteRenderer? legacyFloorSpriteRenderer;
    /// <summary>Which of the pictures for an angle; -1 draws one at random.</summary>
    public int styleNum = -1;

    public void SetSpriteFromChar(bool rotate)
    {
        if (lm2 is not { } looks) return;
        Sprite[] pictures = PicturesFor(looks, AngleBetweenArmsDeg());
        // An empty set leaves the current sprite in place. A styleNum past the end takes the last
        // picture: 5 with three pictures gives index 2.
        if (freeroamGenerated) floorRenderer.sprite = looks.freeRoam;
        else if (pictures.Length > 0)
            floorRenderer.sprite =
                pictures[styleNum >= 0 ? Math.Min(styleNum, pictures.Length - 1) : Chance.Range(0, pictures.Length - 1)];
        if (rotate) scrMisc.Rotate2DCW(floorRenderer.Transform, SpriteTurn() * Rotations.RadToDeg);
    }

    /// <summary>For picking in the editor: within the tile's own outline; a sprite tile counts along its two arms.</summary>
    internal bool IsClickedAt(Vector2 point)
    {
        if (floorRenderer is not FloorMeshRenderer { floorMesh: var mesh })
            return IsOnArm(point, entryangle) || IsOnArm(point, exitangle);
        // The collider is built from the mesh for this one test and disabled again afterwards.
        mesh.GenerateCollider();
        if (!mesh.polygonCollider.Exists()) return false;
        bool isHit = mesh.polygonCollider.Contains(point);
        mesh.polygonCollider.Enabled = false;
        return isHit;
    }

    /// <summary>
    /// Clamping the projection to the arm's length makes the point count by its distance to the
    /// nearest spot on the arm.
    /// </summary>
    private bool IsOnArm(Vector2 point, double armRad)
    {
        Vector2 way = point - Transform.Position.xy(), arm = new((float)Math.Sin(armRad), (float)Math.Cos(armRad));
        float along = Math.Clamp(Vector2.Dot(way, arm), 0, controller.baseFloorDimensions.X);
        return Vector2.Distance(way, along * arm) <= controller.baseFloorDimensions.Y / 2;
    }

    private static int WholeDeg(double radians) => (int)MathF.Round((float)radians * Rotations.RadToDeg) % 360;

    private int AngleBetweenArmsDeg() =>
        (int)MathF.Round((float)scrMisc.getAcuteAngle(entryangle, exitangle) * Rotations.RadToDeg);

    /// <summary>
    /// Only exact degrees match: 128.57 rounds to 129 and finds arr128, while 100 falls through to
    /// the same pictures as 180.
    /// </summary>
    private Sprite[] PicturesFor(scrLevelMaker2 looks, int deg) => deg switch
    {
        0 => midSpin ? looks.arrMidspin : looks.arr0,
        15 => looks.arr15,
        30 => looks.arr30,
        45 => looks.arr45,
        60 => looks.arr60,
        75 => looks.arr75,
        90 => looks.BigTiles ? looks.arr90 : looks.arrBend,
        105 => looks.arr105,
        108 => looks.arr108,
        120 => looks.arr120,
        129 => looks.arr128,
        135 => looks.arr135,
        150 => looks.arr150,
        165 => looks.arr165,
        _ => looks.BigTiles ? looks.arr180 : looks.arrStraight,
    };

    /// <summary>The arm that the pictures are turned by.</summary>
    private float OuterArm() =>
        (float)(scrMisc.mod((float)(exitangle - entryangle), scrMisc.TwoPi) > scrMisc.Pi ? exitangle : entryangle);

    /// <summary>
    /// The two picture sets need turns half a circle apart: an arm at bearing 0 gives 90 degrees
    /// with BigTiles, otherwise -90.
    /// </summary>
    private float SpriteTurn() => OuterArm() - (lm2?.BigTiles == true ? -MathF.PI / 2 : MathF.PI / 2);
}
