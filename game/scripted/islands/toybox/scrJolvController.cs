namespace Tessaroon;

/// <summary>
/// The head of the jack-in-the-box, and its moves. Each toy that it throws is an <see cref="ffxJolvEnemy"/>, which gets its
/// template and starting point from here.
/// </summary>
public sealed class scrJolvController : QuorBase
{
    private const float ExitDistance = 10, ShootSeconds = 0.15f;

    private static scrJolvController? cachedInstance;

    /// <summary>The templates that are copied for each toy.</summary>
    public SceneObject prefab_bearBlue = null!, prefab_bearPink = null!, prefab_candy = null!, prefab_costume = null!, prefab_tv = null!;
    public SceneObject prefab_hammer = null!;
    /// <summary>Shows the head. Its parent is the whole jack-in-the-box.</summary>
    public SpriteRenderer bossSpriteRenderer = null!;
    public Sprite? idleSprite, shootingSprite, lolipopSprite, lolipopSprite_final;
    /// <summary>Where the toys that the head throws start.</summary>
    public Transform candySpawner = null!;
    public Transform finalBossPosition = null!;
    /// <summary>Closes the mouth after a throw.</summary>
    public Tween? shootTween;

    public static scrJolvController? instance => cachedInstance = cachedInstance.OrNull() ?? World.Find<scrJolvController>();

    private Transform Holder => bossSpriteRenderer.Transform.Parent!;

    public void BossShoot()
    {
        shootTween?.Kill();
        bossSpriteRenderer.Sprite = shootingSprite;
        shootTween = Tweens.Call(ToRealSeconds(ShootSeconds), () => bossSpriteRenderer.Sprite = idleSprite).WithTarget(this);
    }

    public void BossAppear() => Holder.MoveLocalYTo(Holder.LocalPosition.Y - ExitDistance, ToRealSeconds(1), Ease.OutExpo);

    public void BossDisappear() => Holder.MoveLocalYTo(Holder.LocalPosition.Y + ExitDistance, ToRealSeconds(2), Ease.InBack)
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

    private static float ToRealSeconds(float songSeconds) => songSeconds / conductor.song.Pitch;
}
