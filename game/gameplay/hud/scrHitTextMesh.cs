namespace Tessaroon;

/// <summary>A judgement word in the world. The controller keeps a pool of them for each judgement.</summary>
public sealed class scrHitTextMesh : QuorBase
{
    /// <summary>Idle: the pool may hand it out.</summary>
    public bool dead;
    public Text text = null!;
    public Canvas meshRenderer = null!;
    public HitMargin hitMargin;
    public float timer;
    public int frameShown;
    public bool forceOnScreen;
    /// <summary>In units of the world.</summary>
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
