namespace Tessaroon;

/// <summary>
/// Ghosts appear behind the path and bats imitate the planets, mostly while the jack-in-the-box is away. With reduced effects or
/// low quality there are none.
/// </summary>
public sealed class Haunting : StoryPiece
{
    /// <summary>
    /// The ghosts and bats: the beat on which they appear, their kind, and their position, relative to the tile that the planets
    /// reach TileDelayBeats after that beat.
    /// </summary>
    private static readonly (double Beat, string Template, double TileDelayBeats, Vector2 Offset)[] visits =
    [
        (64, "popup", 2, default), (66, "mimicP", 0, new(-1.5f, 5)), (66, "ring", 0, default), (68, "popupL", 3, default), (70, "popup", 3, default),
        (74, "ring", 0, default), (76, "popup", 1, default), (82, "mimic", 0, new(2, 9)), (86, "ring", 0, default), (97, "mimicM", 0, new(-6, 4)),
        (114, "ring", 0, default), (122, "popup", 2, default), (130, "ring", 0, default), (138, "popupL", 2, default), (141, "ring", 0, default),
    ];

    [Part] private SceneObject ghostRing = null!, ghostPopup = null!, ghostPopupLeft = null!, bat = null!, batWalking = null!, batBlue = null!, batRed = null!;

    public override void SetUp()
    {
        ghostPopup.Add(new GhostPopup { leanDeg = -8 });
        ghostPopupLeft.Add(new GhostPopup { leanDeg = 16 });
        bat.Add(new BatMimic());
        batWalking.Add(new BatMimic { distancePerBeat = BatMimic.StepLength });
        batBlue.Add(new BatMimic { distancePerBeat = BatMimic.StepLength, isInPair = true });
        batRed.Add(new BatMimic { distancePerBeat = BatMimic.StepLength, isInPair = true, staysOnFirstBeat = true });
        foreach ((double beat, string template, double tileDelayBeats, Vector2 offset) in visits)
        {
            scrFloor tile = TileOn(beat);
            Vector3 totalOffset = TileOn(beat + tileDelayBeats).Transform.Position - tile.Transform.Position + new Vector3(offset, 0);
            scnGame.RegisterEffectWithTile((ffxPlusBase)tile.Object.Add(new ffxJolvGhosts
            {
                templateType = template, xOffset = totalOffset.X, yOffset = totalOffset.Y, ghostRing = ghostRing, ghostPopup = ghostPopup,
                ghostPopupLeft = ghostPopupLeft, batPlanetMimic = bat, batPlanetMimicMoving = batWalking, batMimicBlue = batBlue, batMimicRed = batRed,
            }));
        }
    }

    private scrFloor TileOn(double beat) => lm.listFloors[level.FirstTileFrom(beat)];
}
