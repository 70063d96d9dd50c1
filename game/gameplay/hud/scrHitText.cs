namespace Tessaroon;

/// <summary>The twin of <see cref="scrHitTextMesh"/> for a text that hangs on a canvas of its own.</summary>
public sealed class scrHitText : Component
{
    public bool dead;
    public Text text = null!;
    public Transform canvas = null!;
    public HitMargin hitMargin;
    public float timer;
    public int frameShown;
    public bool forceOnScreen;
    public float minBorderDistance;
    public Camera gameCam = null!;
    public Vector3 textPos;
    public float startingSize = 1;
    public float sizeUp = 0.25f;
    public float duration = 0.3f;
    public int vibrato = 1;
    public float elasticity = 0.5f;

    public void Init(HitMargin hitMargin) { } // declared only
    public void Show(Vector3 position, float angle) { } // declared only
}
