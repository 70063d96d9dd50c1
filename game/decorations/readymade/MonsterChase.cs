namespace Tessaroon;

/// <summary>A crowd that runs after the planets, one behind the other. The level's script calls and dismisses it.</summary>
public sealed class MonsterChase : QuorBase
{
    private const float FramesPerSecond = 60, MostSway = 0.3f, OutOfSight = 15;

    /// <summary>In the order in which they come; what is put on one comes and goes with it.</summary>
    public List<SpriteRenderer> monsters = [];
    /// <summary>Carries the crowd.</summary>
    public Transform offsetTransform = null!;
    /// <summary>From one monster to the next, in seconds at pitch 1.</summary>
    public float appearInterval = 0.3f;
    public float appearDuration = 0.4f;
    /// <summary>Of those who hide.</summary>
    public float initialScale = 0.8f;
    /// <summary>From the planets' tile.</summary>
    public Vector2 positionOffset;
    /// <summary>The share of their way that they cover in a sixtieth of a second.</summary>
    public float movementLerpT = 0.5f;
    public List<Vector3> initialMonsterScales = [];

    private Vector3 place;

    private static Vector2 goal => controller.chosenPlanet.currfloor!.Transform.Position.xy();

    public override void OnCreate()
    {
        foreach (SpriteRenderer monster in monsters)
        {
            Vector3 size = monster.Transform.LocalScale with { Z = 1 };
            initialMonsterScales.Add(size);
            monster.Transform.LocalScale = Hidden(size);
            foreach (SpriteRenderer part in PartsOf(monster)) part.Color = ClearWhite;
            monster.Object.Add(new scrGfxFloat
            {
                amplitude = Chance.Range(0, MostSway), period = Chance.Range(1, 2), useLocalPos = true,
            });
        }
        Enabled = false;
    }

    public void StartMob()
    {
        Tweens.Kill(this);
        for (int i = 0; i < monsters.Count; i++) Change(i, Color.White, initialMonsterScales[i], Ease.OutElastic);
        place = Transform.Position;
        Enabled = true;
    }

    public void StopMob()
    {
        for (int i = 0; i < monsters.Count; i++) Change(i, ClearWhite, Hidden(initialMonsterScales[i]), Ease.InElastic);
        // It runs on until the last one has faded: a crowd that stops while it is in sight jumps with the next pulse of the camera.
        float seconds = (appearInterval * (monsters.Count - 1) + appearDuration) / conductor.song.Pitch;
        Tweens.Call(seconds, () => Enabled = false).WithTarget(this);
    }

    public override void Update()
    {
        offsetTransform.LocalPosition = new Vector3(positionOffset, 0);
        float left = MathF.Pow(1 - Numbers.Clamp01(movementLerpT), Time.Delta * FramesPerSecond * conductor.song.Pitch);
        Vector2 nearer = Vector2.Lerp(goal, Transform.Position.xy(), left);
        // After a start in the middle of the level it is there as if it had run all the way.
        if (Vector2.Distance(nearer, goal) > OutOfSight) nearer = goal;
        Transform.Position = place = new Vector3(nearer, Transform.Position.Z);
    }

    /// <summary>A decoration that keeps its size on the screen grows and shrinks with each pulse of the camera, and what hangs on it far away would jump.</summary>
    public override void LateUpdate() => Transform.Position = place;

    private static List<SpriteRenderer> PartsOf(SpriteRenderer monster) =>
        monster.Object.GetAllInChildren<SpriteRenderer>(includeInactive: true);

    private Vector3 Hidden(Vector3 size) => new(initialScale * size.X, initialScale * size.Y, 1);

    private void Change(int monster, Color color, Vector3 size, Ease ease)
    {
        float pitch = conductor.song.Pitch, delay = appearInterval * monster / pitch, seconds = appearDuration / pitch;
        foreach (SpriteRenderer part in PartsOf(monsters[monster])) part.ColorTo(color, seconds).WithDelay(delay);
        monsters[monster].Transform.ScaleTo(size, seconds, ease).WithDelay(delay);
    }
}
