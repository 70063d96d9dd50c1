namespace Tessaroon;

/// <summary>
/// The head of the toy box and its moves, which the level's script calls. What it throws is a <see cref="ffxJolvEnemy"/> each, which
/// takes its picture and its way from here.
/// </summary>
public sealed class scrJolvController : QuorBase
{
    private const float Away = 10, ShootSeconds = 0.15f;

    private static scrJolvController? found;

    /// <summary>Copied for each toy.</summary>
    public SceneObject prefab_bearBlue = null!, prefab_bearPink = null!, prefab_candy = null!, prefab_costume = null!, prefab_tv = null!;
    public SceneObject prefab_hammer = null!;
    /// <summary>What moves is the thing above it.</summary>
    public SpriteRenderer bossSpriteRenderer = null!;
    public Sprite? idleSprite, shootingSprite, lolipopSprite, lolipopSprite_final;
    /// <summary>Where toys start that the head throws.</summary>
    public Transform candySpawner = null!;
    public Transform finalBossPosition = null!;
    /// <summary>Closes the mouth again.</summary>
    public Tween? shootTween;

    public static scrJolvController? instance => found = found.OrNull() ?? World.Find<scrJolvController>();

    private Transform Holder => bossSpriteRenderer.Transform.Parent!;

    public void BossShoot()
    {
        shootTween?.Kill();
        bossSpriteRenderer.Sprite = shootingSprite;
        shootTween = Tweens.Call(InStep(ShootSeconds), () => bossSpriteRenderer.Sprite = idleSprite).WithTarget(this);
    }

    public void BossAppear() => Holder.MoveLocalYTo(Holder.LocalPosition.Y - Away, InStep(1), Ease.OutExpo);

    public void BossDisappear() => Holder.MoveLocalYTo(Holder.LocalPosition.Y + Away, InStep(2), Ease.InBack)
        .OnComplete(() => bossSpriteRenderer.Enabled = false);

    public void ChangeToCandy()
    {
        Transform sprite = bossSpriteRenderer.Transform;
        sprite.LocalScale = sprite.LocalScale with { X = 1 };
        Holder.Position = finalBossPosition.Position;
        bossSpriteRenderer.Enabled = true;
    }

    public void ChangeToFinal()
    {
        shootTween?.Kill();
        bossSpriteRenderer.Sprite = lolipopSprite_final;
    }

    private static float InStep(float seconds) => seconds / conductor.song.Pitch;
}
