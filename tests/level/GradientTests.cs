/*
 * Checks how gradients are read, written and evaluated. Decode accepts several notations and
 * Encode turns each into one form, which is compared as exact text, including the order of the
 * keys.
 */
using Tessaroon.Engine;

namespace Tessaroon.Tests.Level;

public class GradientTests : LevelTest
{
    private const string White =
        """{"mode":"Blend","alphaKeys":[{"time":0.0,"alpha":1.0},{"time":1.0,"alpha":1.0}],"colorKeys":[{"time":0.0,"color":"FFFFFF"},{"time":1.0,"color":"FFFFFF"}]}""";

    /// <summary>
    /// A bare colour gets the mode Color. Keys and modes ignore case, a mode may be a number, and
    /// unknown keys are dropped.
    /// </summary>
    [Theory]
    [InlineData("\"FF0000\"", """{"color1":"FF0000","mode":"Color"}""")]
    [InlineData("""{ "COLOR1": "aabbcc", "mode": 1, "other": 3 }""", """{"color1":"aabbcc","mode":"Gradient"}""")]
    [InlineData("""{"mode":"gradient","gradient1":""" + White + "}", """{"gradient1":""" + White + ""","mode":"Gradient"}""")]
    public void All_notations_of_a_gradient_are_saved_in_the_same_form(string json, string written) =>
        Assert.Equal(written, SerializedMinMaxGradient.Decode(Json.Parse(json)).Encode());

    [Theory]
    [InlineData("5")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("""{ "mode": "Plaid" }""")]
    public void Invalid_gradients_are_refused(string json) =>
        Assert.Throws<FormatException>(() => SerializedMinMaxGradient.Decode(Json.Parse(json)));

    [Fact]
    public void Gradient_keys_beyond_the_range_are_clamped_but_saved_unchanged()
    {
        var gradient = new Gradient();
        gradient.SetKeys([new(Color.White, 1.5f), new(Color.Black, 0)], [new(1, 0), new(0, 1)]);
        // White counts as lying at 1, not 1.5, so a quarter of the way gives 0.25; alpha falls
        // from 1 to 0.75.
        Assert.Equal(new Color(0.25f, 0.25f, 0.25f, 0.75f), gradient.Evaluate(0.25f));
        // The keys were given out of order; sorted by time, white comes second.
        Assert.Equal(1.5f, SerializedGradient.FromGradient(gradient).colorKeys![1].time);
        // Fixed takes the next key instead of blending: at 0.25 that is white with alpha 0.
        gradient.Mode = GradientMode.Fixed;
        Assert.Equal(Color.White.WithAlpha(0), gradient.Evaluate(0.25f));
    }
}
