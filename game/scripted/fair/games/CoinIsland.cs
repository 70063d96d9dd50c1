using System.Numerics;

namespace Tessaroon;

/// <summary>The player walks freely, and must touch all three coins before the field closes.</summary>
public sealed class CoinIsland : FairPiece
{
    public const int Count = 3;
    private const float CoinRadius = 0.3f, TileDistance = 1.5f, BurrRadius = 0.8f;
    private const float FirstBeat = 175, LastBeat = 204.9f;
    /// <summary>Minimum cosine of the angle to a row or column of tiles that still counts as pointing along it.</summary>
    private const float MinStraightCosine = 0.98f;
    private static readonly Vector2[] coinOffsets = [new(1.5f, 3), new(4.5f, -1.5f), new(6, 1.5f)];
    /// <summary>Burrs beside the field. Each can touch the planets on only one tile, which never has a coin.</summary>
    private static readonly Vector2[] burrOffsets = [new(6, 4.95f), new(1.5f, -3.45f)];

    [Part("island")] private List<SpriteRenderer> sea = null!;

    public int coins;
    public readonly List<Vorivi_Coin> collect_coins = [];
    public readonly List<scrSpike> listSpikes = [];
    public bool judgedCoinSection;
    private List<Vorivi_Sprite> islandParts = [];
    private readonly SpikeTouch spikeTouch = new(BurrRadius);

    /// <summary>Whether a press now would be a step towards the nearest coin, and not to a tile near a burr.</summary>
    public bool IsSafeStepToCoin
    {
        get
        {
            if (coins == Count || songBeat is < FirstBeat or > LastBeat) return false;
            scrPlanet pivot = controller.chosenPlanet;
            Vector3 position = pivot.Transform.Position, direction = Vector3.Normalize(pivot.next.Transform.Position - position);
            Vector3 coinOffset = collect_coins.Where(static coin => !coin.collected).Select(coin => coin.pos - position)
                .MinBy(static coinOffset => Math.Abs(coinOffset.X) + Math.Abs(coinOffset.Y));
            bool isStraight = Math.Max(Math.Abs(direction.X), Math.Abs(direction.Y)) > MinStraightCosine;
            return isStraight && Vector3.Dot(direction, coinOffset) > TileDistance / 2
                && listSpikes.TrueForAll(burr => Vector3.Distance(burr.pos, position + TileDistance * direction) > TileDistance + BurrRadius);
        }
    }

    /// <summary>Whether the player must collect the coins. Runs that start after the field can't.</summary>
    private bool AreCoinsRequired => level.spawnFloor < tiles.Coins;

    public override void SetUp()
    {
        islandParts = HideScenery(sea);
        Vector3 fieldCentre = PositionOf(tiles.Coins - 1);
        foreach (Vector2 offset in coinOffsets)
        {
            Vorivi_Sprite coin = MakeFigure("coin", "spin", null, 200);
            coin.Transform.Position = fieldCentre + new Vector3(offset.X, offset.Y, 0) - Vorivi_Coin.CentreOffset;
            coin.Transform.LocalScale = new Vector3(Vorivi_Coin.Scale);
            coin.render.Enabled = false;
            collect_coins.Add(new Vorivi_Coin(coin));
        }
        foreach (Vector2 offset in burrOffsets)
        {
            scrSpike burr = SpikeTemplate.Make(fieldCentre + new Vector3(offset, 0));
            burr.Transform.SetParent(level.Transform);
            burr.displayShadow = false;
            burr.Object.SetActive(false);
            listSpikes.Add(burr);
        }
    }

    public override void RegisterActions()
    {
        mb(167, FreeroamSetup, 200);
        mb(171, FreeroamFadeIn, 200);
        mu(FirstBeat, FreeroamUpdate, LastBeat);
        mb(LastBeat, FreeroamCheckCoins, -1);
        mb(205, FreeroamFadeOut, -1);
    }

    public override void Update()
    {
        if (judgedCoinSection || !AreCoinsRequired || controller.currentSeqID != tiles.Coins) return;
        judgedCoinSection = true;
        fair.sections.ShowSectionText(tiles.Coins, $"{coins}/{Count}");
    }

    /// <summary>Shows coins and burrs. In the easier variant, each coin may be a tile further to the left or right.</summary>
    public void FreeroamSetup()
    {
        foreach (Vorivi_Coin coin in collect_coins)
        {
            coin.sprite.render.Enabled = true;
            if (!slumpo) coin.sprite.Transform.Position += new Vector3(TileDistance * Chance.Range(-1, 1), 0, 0);
        }
        foreach (scrSpike burr in listSpikes) burr.Object.SetActive(true);
    }

    public void FreeroamFadeIn()
    {
        level.EnableStuff(islandParts);
        level.FadeStuff(islandParts, 1, beats(4));
    }

    public void FreeroamFadeOut()
    {
        level.FadeStuff(islandParts, 0, beats(8));
        foreach (Vorivi_Coin coin in collect_coins) level.FadeStuff(coin.sprite, 0, beats(4));
        foreach (scrSpike burr in listSpikes) burr.Transform.ScaleTo(0, beats(1), Ease.InBack).OnPausableRealTime();
    }

    public void FreeroamUpdate()
    {
        spikeTouch.Check(listSpikes);
        if (controller.currentState != States.PlayerControl) return;
        foreach (Vorivi_Coin coin in collect_coins)
        {
            if (coin.collected || !controller.planetarySystem.planetList.Exists(planet =>
                Vector3.Distance(planet.Transform.Position, coin.pos) < CoinRadius)) continue;
            coin.Collect(speed, level.whiteClear);
            scrSfx.instance.OrNull()?.PlaySfx(SfxSound.VoriviCoin, MixerGroup.SfxParent, 0.4f);
            coins++;
        }
        // Auto-play usually leaves the way through a field to the player. Here it collects the coins, because otherwise players
        // who only watch would see a red cross.
        if (QelC.auto && IsSafeStepToCoin) controller.Hit(isAuto: true);
    }

    public void FreeroamCheckCoins()
    {
        if (!AreCoinsRequired) return;
        fair.Stats.coins = coins;
        if (coins < Count) fair.wrong.Fail();
    }
}
