namespace Tessaroon;

/// <summary>In the dream of the harder variant, tiles circle their places, further and further, and come to rest.</summary>
public sealed class CirclingTiles : StoryPiece
{
    public int drunkStartFloor = 283, drunkEndFloor = 378;

    public override void RegisterActions()
    {
        mu(148, ShurikenUpdate, 178);
        mb(178, NoDrunk, -1);
    }

    public void ShurikenUpdate()
    {
        if (!slumpo) return;
        float beat = (float)songBeat;
        float amp = beat < 153 ? 0.1f : beat < 158 ? 0.3f : beat < 163 ? 0.5f : beat < 168 ? 0.6f : beat < 173 ? 0.7f
            : 0.8f * (1 - (beat - 173) / 5);
        float drunkAmt = MathF.Sin((beat - 148) * MathF.PI * 0.2f) * amp;
        for (int tile = drunkStartFloor; tile < drunkEndFloor; tile++)
        {
            // Two tiles out of sixteen stand still, to give players something to hold on to.
            if ((tile - drunkStartFloor) % 16 is 13 or 14) continue;
            scrFloor floor = lm.listFloors[tile];
            level.FloorResetPosition(floor);
            level.FloorDrunkVibe(floor, drunkAmt, 0, 4, 0, 2);
            level.FloorDrunkVibe(floor, drunkAmt, MathF.PI / 2, 4, MathF.PI / 2, 2);
        }
    }

    public void NoDrunk()
    {
        if (!slumpo) return;
        for (int tile = drunkStartFloor; tile < drunkEndFloor; tile++) level.FloorResetPosition(lm.listFloors[tile]);
    }
}
