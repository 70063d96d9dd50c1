namespace Tessaroon;

/// <summary>Monsters that run after the planets in a row. The level's script calls them and sends them away.</summary>
public sealed class MonsterChase : QuorBase
{
    private const float FramesPerSecond = 60, MaxSway = 0.3f, TeleportDistance = 15;

    /// <summary>In the order in which they appear. Child sprites of a monster appear and disappear with it.</summary>
    public List<SpriteRenderer> monsters = [];
    /// <summary>Parent of the monsters.</summary>
    public Transform offsetTransform = null!;
    /// <summary>Seconds from one monster to the next, at pitch 1.</summary>
    public float appearInterval = 0.3f;
    public float appearDuration = 0.4f;
    /// <summary>Scale of hidden monsters, relative to their full size.</summary>
    public float initialScale = 0.8f;
    /// <summary>Offset of the monsters from this object, which follows the planets' tile.</summary>
    public Vector2 positionOffset;
    /// <summary>Share of the remaining distance that they cover in a sixtieth of a second, at pitch 1.</summary>
    public float movementLerpT = 0.5f;
    public List<Vector3> initialMonsterScales = [];

    private Vector3 currentPosition;

    private static Vector2 targetPosition => controller.chosenPlanet.currfloor!.Transform.Position.xy();

    public override void OnCreate()
    {
        foreach (SpriteRenderer monster in monsters)
        {
            Vector3 size = monster.Transform.LocalScale with { Z = 1 };
            initialMonsterScales.Add(size);
            monster.Transform.LocalScale = HiddenScale(size);
            foreach (SpriteRenderer part in PartsOf(monster)) part.Color = ClearWhite;
            monster.Object.Add(new scrGfxFloat
            {
                amplitude = Chance.Range(0, MaxSway), period = Chance.Range(1, 2), useLocalPos = true,
            });
        }
        Enabled = false;
    }

    public void StartMob()
    {
        Tweens.Kill(this);
        for (int i = 0; i < monsters.Count; i++) Animate(i, Color.White, initialMonsterScales[i], Ease.OutElastic);
        currentPosition = Transform.Position;
        Enabled = true;
    }

    public void StopMob()
    {
        for (int i = 0; i < monsters.Count; i++) Animate(i, ClearWhite, HiddenScale(initialMonsterScales[i]), Ease.InElastic);
        // Keep running until the last monster has faded. A visible crowd that stops would jump with the next pulse of the camera.
        float seconds = (appearInterval * (monsters.Count - 1) + appearDuration) / conductor.song.Pitch;
        Tweens.Call(seconds, () => Enabled = false).WithTarget(this);
    }

    public override void Update()
    {
        float remainingFraction = MathF.Pow(1 - Numbers.Clamp01(movementLerpT), Time.Delta * FramesPerSecond * conductor.song.Pitch);
        Vector2 newPosition = Vector2.Lerp(targetPosition, Transform.Position.xy(), remainingFraction);
        // After a start in the middle of the level, the crowd is where it would be if it had run all the way.
        if (Vector2.Distance(newPosition, targetPosition) > TeleportDistance) newPosition = targetPosition;
        Transform.Position = currentPosition = new Vector3(newPosition, Transform.Position.Z);
    }

    /// <summary>
    /// Restores the position: a decoration that keeps its size on the screen is scaled with each pulse of the camera, and distant
    /// children would jump.
    /// </summary>
    public override void LateUpdate()
    {
        Transform.Position = currentPosition;
        // Only now, because the level's script calculates the offset after this object's Update.
        offsetTransform.LocalPosition = new Vector3(positionOffset, 0);
    }

    private static List<SpriteRenderer> PartsOf(SpriteRenderer monster) =>
        monster.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true);

    private Vector3 HiddenScale(Vector3 size) => new(initialScale * size.X, initialScale * size.Y, 1);

    private void Animate(int monster, Color color, Vector3 size, Ease ease)
    {
        float pitch = conductor.song.Pitch, delay = appearInterval * monster / pitch, seconds = appearDuration / pitch;
        foreach (SpriteRenderer part in PartsOf(monsters[monster])) part.ColorTo(color, seconds).WithDelay(delay);
        monsters[monster].Transform.ScaleTo(size, seconds, ease).WithDelay(delay);
    }
}
