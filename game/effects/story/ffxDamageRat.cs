namespace Tessaroon;

/// <summary>Hurls the tiles before this one at a large enemy, which flashes and shakes when they hit.</summary>
public sealed class ffxDamageRat : ffxPlusBase
{
    private const string EnemyName = "ratking1";
    private const int ShakeCount = 100;

    /// <summary>
    /// The enemy's sprite: the one of the target, otherwise that of the previous effect or of the object with the usual name.
    /// </summary>
    public static SpriteRenderer? ratObj;

    public Transform? target;
    /// <summary>Number of tiles to hurl, minus one.</summary>
    public int floorCount = 3;
    public float durationBeats = 1;
    public List<scrFloor> targetFloors = [];

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        // Look the sprite up each time, because levels may name another enemy on the next tile.
        ratObj = target.OrNull()?.Get<SpriteRenderer>() ?? ratObj.OrNull() ?? World.FindObject(EnemyName)?.Get<SpriteRenderer>();
        if (!ratObj.Exists() || !target.Exists()) return;
        float seconds = durationBeats * beatSeconds;
        for (int i = floor.seqID - 1; i >= Math.Max(0, floor.seqID - 1 - floorCount); i--) Hurl(lm.listFloors[i], seconds);
        Tweens.Call(seconds, HitEnemy).WithTarget(this);
    }

    private void Hurl(scrFloor tile, float seconds)
    {
        targetFloors.Add(tile);
        // While a run from the middle is being prepared, leave the tile on the path.
        if (ctrl.currentState < States.Countdown) return;
        tile.Transform.SetParent(target);
        tile.Transform.MoveLocallyTo(Vector3.Zero, seconds, Ease.InCubic);
        tile.Transform.TurnLocallyTo(Chance.Range(-180, 179), seconds, Ease.InCubic);
        tile.MoveToBack();
    }

    private void HitEnemy()
    {
        foreach (scrFloor tile in targetFloors) tile.Transform.LocalScale = Vector3.Zero;
        if (!ratObj.Exists() || !target.Exists()) return;
        float seconds = (float)(cond.crotchetAtStart / 4);
        Transform enemyTransform = target;
        ratObj.Material.Shader = Shader.Find("Sprites/Flashed");
        ratObj.Material.SetFloat("_Flash", 1);
        ratObj.Material.FloatTo("_Flash", 0, seconds).OnRealTime();
        Tweens.Shake(() => enemyTransform.LocalPosition, value => enemyTransform.LocalPosition = value, seconds, Vector3.One, ShakeCount)
            .OnRealTime().WithTarget(enemyTransform);
    }
}
