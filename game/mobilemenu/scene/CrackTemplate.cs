/*
 * Builds a screen from two still sprites and a line of text, and returns the Crack component that
 * controls them. World.Construct has to run the callback before it returns, because the result is
 * assigned in there.
 */
namespace Tessaroon;

/// <summary>The crack in the sky, as a screen of a story hub on phones.</summary>
internal static class CrackTemplate
{
    public static Crack Make()
    {
        Crack crack = null!;
        World.Construct(() =>
        {
            FrameSheet crackSheet = Content.LoadDrawing("figures/crack")!;
            var sky = new SceneObject("Crack Screen");
            Vorivi_Sprite AddSprite(string name, int order)
            {
                // The name is also the key of the frames in the drawing, so renaming an object
                // here changes which frames are found.
                Vorivi_Sprite sprite = Vorivi_Sprite.AddTo(new SceneObject(name, sky.Transform), crackSheet.GetFrames(name));
                sprite.animate = false;
                // The crack, at 31, is drawn over the mask, at 30.
                sprite.Get<SpriteRenderer>()!.SortingOrder = order;
                return sprite;
            }
            RectTransform textArea = WorldTexts.Area("To Be Continued", sky.Transform, new Vector2(0, -3), new Vector2(900, 80));
            crack = new Crack
            {
                mask = AddSprite("mask", 30), crack = AddSprite("crack", 31), tbcText = WorldTexts.AddTo(textArea, 44, Color.White),
            };
            sky.Add(crack);
        });
        return crack;
    }
}
