namespace Tessaroon;

/// <summary>
/// The room above the bed: two mobiles that hang from the ceiling and sway, and a moth. Once the first two worlds are won, it is
/// later in the evening: the lamp is out and the moon has moved.
/// </summary>
public sealed class BedroomAnimation : RoomAnimation
{
    private const float SwayDeg = 1, BeatsPerSway = 8;
    private static readonly Vector2 lateMoonPosition = new(0.9f, 2.7f);

    [Part] private SpriteRenderer window = null!, lamp = null!;
    [Part] private SceneObject moon = null!, glow = null!, bow = null!, bow2 = null!;

    /// <summary>Starts the movement in the room.</summary>
    /// <param name="room">The plan "hub-bedroom".</param>
    /// <param name="isLate">Whether the first two worlds are won.</param>
    public static void AddTo(ScenePlan room, bool isLate)
    {
        var animation = new BedroomAnimation();
        room.AssignParts(animation);
        room.Object.Add(animation);
        if (isLate) animation.ShowLateEvening();
        new SceneObject("Moth").Add(new Moth { lampshade = animation.lamp.Transform });
    }

    protected override void Animate() =>
        bow.Transform.LocalEulerDeg = bow2.Transform.LocalEulerDeg = new Vector3(0, 0, SwayDeg * Oscillate(BeatsPerSway));

    private void ShowLateEvening()
    {
        lamp.Sprite = Content.FindSprite("rooms/bedroom/lamp-dark");
        glow.SetActive(false);
        moon.Transform.LocalPosition = new Vector3(lateMoonPosition, 0);
        window.Color = Color.Hex("A8A0E0");
    }
}
