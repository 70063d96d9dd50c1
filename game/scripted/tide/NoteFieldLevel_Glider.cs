namespace Tessaroon;

/// <summary>A paper ray that crosses the sky. It moves one step with each beat of its wings.</summary>
public sealed class NoteFieldLevel_Glider : Component
{
    private const float StepDistance = 0.9f, MaxDistance = 12;
    private static readonly Vector2[] directions = [new(1, -1), new(-1, -1), new(-1, 1), new(1, 1)];

    /// <summary>Direction of flight: 0 is right and down, and each higher number a quarter turn clockwise.</summary>
    public int dir;
    public bool updatedThisFrame;
    private Vorivi_Sprite wings = null!;

    public static NoteFieldLevel_Glider Make(Transform parent, List<Sprite> frames)
    {
        var thing = new SceneObject("Ray", parent);
        var glider = new NoteFieldLevel_Glider { wings = Vorivi_Sprite.AddTo(thing, frames, 0.12f) };
        // Keep moving out of view, or the ray would stop at the edge of the picture.
        glider.wings.disableOnInvisible = false;
        (glider.wings.render.SortingLayerName, glider.wings.render.SortingOrder) = ("Bg", 11);
        thing.Add(glider);
        thing.SetActive(false);
        return glider;
    }

    public void Fly(Vector2 from, int direction)
    {
        dir = direction;
        Object.SetActive(true);
        Transform.LocalPosition = new Vector3(from, 0);
        Transform.LocalEulerDeg = new Vector3(0, 0, -90 * direction + 45);
    }

    public override void LateUpdate()
    {
        if (wings.curFrame != 0) updatedThisFrame = false;
        else if (!updatedThisFrame)
        {
            updatedThisFrame = true;
            Transform.LocalPosition += new Vector3(StepDistance * directions[dir], 0);
        }
        if (Transform.LocalPosition.Length() > MaxDistance) Object.SetActive(false);
    }
}
