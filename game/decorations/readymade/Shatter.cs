namespace Tessaroon;

/// <summary>A window that breaks: its pieces fly out of the frame in different directions.</summary>
public sealed class Shatter : Component
{
    /// <summary>A piece of the window, and its flight.</summary>
    public sealed class Piece(Shatter shatter, Transform transform)
    {
        public readonly Vector3 startPosition = transform.Position, startRotation = transform.EulerDeg;
        public Vector3 finalPosition;
        public float speed;
        /// <summary>Direction of the flight, in radians.</summary>
        public float angle;
        public readonly SpriteRenderer renderer = transform.Object.Get<SpriteRenderer>()!;

        public void PlayAnimation()
        {
            transform.MoveTo(finalPosition, shatter.animDuration, shatter.ease);
            transform.TurnBy(angle * Rotations.RadToDeg * shatter.animDuration * shatter.angleSpeed, shatter.animDuration);
            renderer.FadeTo(0, shatter.fadeDuration, shatter.colorEase);
        }

        public void Rewind()
        {
            Tweens.Kill(transform);
            Tweens.Kill(renderer);
            transform.Position = startPosition;
            transform.EulerDeg = startRotation;
            renderer.Color = Color.White;
        }
    }

    /// <summary>Pieces are up to this far in front of or behind the window, which determines their flight.</summary>
    private const float MaxPieceDepth = 40;

    public Transform[] pieceTransforms = [];
    public Piece[] pieces = [];
    /// <summary>
    /// Directions of the rearmost and the frontmost pieces, in degrees. Speeds of these pieces and of those in the middle, in
    /// units a second.
    /// </summary>
    public float angle0, angle1, speed0, speed1;
    public float angleSpeed, animDuration, fadeDuration;
    public Ease ease, colorEase;
    public SceneObject[] windowFrame = [];

    public override void Start() => pieces = Array.ConvertAll(pieceTransforms, MakePiece);

    /// <summary>In debug mode, 2 breaks the window and 1 restores it. Otherwise these keys are for playing.</summary>
    public override void Update()
    {
        if (!QelC.debug) return;
        if (Input.WentDown(KeyCode.Alpha1)) Array.ForEach(pieces, static piece => piece.Rewind());
        if (Input.WentDown(KeyCode.Alpha2)) Array.ForEach(pieces, static piece => piece.PlayAnimation());
    }

    public void StartShatter()
    {
        foreach (Piece piece in pieces) piece.PlayAnimation();
        foreach (SceneObject part in windowFrame) part.SetActive(false);
    }

    private Piece MakePiece(Transform pieceTransform)
    {
        float z = pieceTransform.LocalPosition.Z, depthFraction = Numbers.Clamp01((z - MaxPieceDepth) / (-2 * MaxPieceDepth));
        float turn = ((angle1 - angle0) % 360 + 540) % 360 - 180;
        float angle = (angle0 + turn * depthFraction) * Rotations.DegToRad;
        float nearness = 1 - Numbers.Clamp01(MathF.Abs(z) / MaxPieceDepth);
        float speed = (speed0 + (speed1 - speed0) * nearness) * Chance.Range(0.8f, 1.2f);
        var piece = new Piece(this, pieceTransform) { angle = angle, speed = speed };
        piece.finalPosition =
            piece.startPosition + new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * speed * animDuration;
        return piece;
    }
}
