namespace Tessaroon;

/// <summary>While the head is away, ghosts look out from behind the road, and two bats walk as the planets do.</summary>
public sealed class Haunting : StoryPiece
{
    /// <summary>Where they appear, seen from the tile of that beat.</summary>
    private static readonly (double Beat, string Template, Vector2 Offset)[] visits =
    [
        (64, "popup", new(3, 0)), (66, "mimicP", new(-1.5f, 5)), (66, "ring", default), (68, "popupL", new(3, 0)), (70, "popup", new(4.5f, 0)),
        (74, "ring", default), (76, "popup", new(3, 0)), (82, "mimic", new(9, 7)), (86, "ring", default), (97, "mimicM", new(-6, 4)),
        (114, "ring", default), (122, "popup", new(3, 0)), (130, "ring", default), (138, "popupL", new(3, 0)), (141, "ring", default),
    ];

    [Part] private SceneObject ghostRing = null!, ghostPopup = null!, ghostPopupLeft = null!, bat = null!, batWalking = null!, batBlue = null!, batRed = null!;

    public override void SetUp()
    {
        ghostPopup.Add(new GhostPopup { leanDeg = -8 });
        ghostPopupLeft.Add(new GhostPopup { leanDeg = 16 });
        bat.Add(new BatMimic());
        batWalking.Add(new BatMimic { walks = BatMimic.StepLength });
        batBlue.Add(new BatMimic { walks = BatMimic.StepLength, isOfPair = true });
        batRed.Add(new BatMimic { walks = BatMimic.StepLength, isOfPair = true, standsFirst = true });
        foreach ((double beat, string template, Vector2 offset) in visits)
        {
            scrFloor tile = lm.listFloors[((UngradedLevel)level).TileOn(beat)];
            var effect = new ffxJolvGhosts
            {
                templateType = template, xOffset = offset.X, yOffset = offset.Y, ghostRing = ghostRing, ghostPopup = ghostPopup,
                ghostPopupLeft = ghostPopupLeft, batPlanetMimic = bat, batPlanetMimicMoving = batWalking, batMimicBlue = batBlue, batMimicRed = batRed,
            };
            tile.Object.Add(effect);
            scnGame.TakeIn(effect);
        }
    }
}
