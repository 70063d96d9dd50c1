using System.Collections;

namespace Tessaroon;

/// <summary>The selected level's picture, a preview of its song, and links to the artist's pages.</summary>
public sealed partial class scnCLS
{
    /// <summary>How many songs and pictures stay loaded, for players who go back and forth in the list.</summary>
    private const int MaxCachedMedia = 5;
    private const int MaxPictureSize = 512;
    private const int MaxAddressLength = 200;
    private static readonly (string Host, string Icon)[] sitesWithIcon =
    [
        ("youtube.com", "youtube"), ("youtu.be", "youtube"), ("spotify.com", "spotify"), ("bandcamp.com", "bandcamp"),
        ("twitter.com", "twitter"), ("soundcloud.com", "soundcloud"),
    ];

    public PreviewSongPlayer previewSongPlayer = null!;
    public PortalQuad portalQuad = null!;
    public ParticleSystem portalTransitionParticle = null!;
    /// <summary>Shown for a level without a picture.</summary>
    public Texture emptyTexture = null!;
    public RectTransform artistMediaContainer = null!;
    /// <summary>Seconds between showing a level and loading its picture.</summary>
    private float portalImageLoadDelay = 0.15f;

    private string newSongKey = "";
    private float currentSongVolume = 1;
    private List<string> lastSongsLoaded = [], lastTexturesLoaded = [];
    private readonly TextureManager imgHolder = new();
    private Routine? loadSongCoroutine;
    private Tween? delayedTextureLoad;
    private Routine? loadTextureCoroutine;

    /// <summary>The level's main file, whether it is one of the player's own levels or a featured one.</summary>
    private string LevelPathOf(string key) => loadedLevelDirs.TryGetValue(key, out string? folder)
        ? Path.Combine(folder, LevelFile)
        : Content.PathOf(FeaturedFilePath(key, LevelFile));

    /// <summary>The path of a file that the level uses; null if it is missing or outside the level's folder.</summary>
    private string? FindLevelFile(string key, string name) => LevelFiles.Find(LevelPathOf(key), name, out _);

    private void ShowPicture(string key, GenericDataCLS entry)
    {
        StopLoadingPicture();
        delayedTextureLoad = Tweens.Call(portalImageLoadDelay, () => LoadPicture(key, entry)).OnRealTime().WithTarget(this);
        portalContainer.ScaleTo(new Vector3(1, 1, 0), FadeSeconds, Ease.OutBack);
        portalQuad.Fade(1, FadeSeconds);
    }

    private void LoadPicture(string key, GenericDataCLS entry)
    {
        if (featuredLevelsMode && Content.LoadTexture(FeaturedFilePath(key, "portal.png")) is { } featured) ShowInPortal(featured);
        else if (imgHolder.customTextures.TryGetValue(key, out TextureManager.CustomTexture? cached)) ShowInPortal(cached);
        else if (FindLevelFile(key, entry.previewImage) is { } path) loadTextureCoroutine = StartRoutine(LoadTexture(path, key));
        else portalQuad.SetTexture(emptyTexture);
    }

    private IEnumerator LoadTexture(string path, string levelKey)
    {
        Task<Texture?> reading = TextureManager.LoadInBackground(path, MaxPictureSize);
        yield return Wait.For(reading);
        if (reading.Result is { } picture) LoadTexture(picture, levelKey);
        else portalQuad.SetTexture(emptyTexture);
    }

    private void LoadTexture(Texture texture, string levelKey)
    {
        ShowInPortal(imgHolder.AddTexture(levelKey, texture));
        lastTexturesLoaded.Add(levelKey);
        while (lastTexturesLoaded.Count > MaxCachedMedia)
        {
            imgHolder.UnloadTexture(lastTexturesLoaded[0]);
            lastTexturesLoaded.RemoveAt(0);
        }
    }

    /// <summary>Cancels loading, because a late picture would appear beside another level.</summary>
    private void StopLoadingPicture()
    {
        delayedTextureLoad?.Kill();
        loadTextureCoroutine?.Stop();
    }

    private void ShowInPortal(TextureManager.CustomTexture picture) =>
        ShowInPortal(picture.GetTexture(TextureManager.ImageOptions.Smooth)!);

    private void ShowInPortal(Texture picture)
    {
        portalQuad.SetTexture(picture);
        portalTransitionParticle.StopEmitting();
    }

    private void PlayPreview(string key)
    {
        if (loadedLevels[key].level is not { } level || !loadedLevelDirs.ContainsKey(key)) return;
        if (string.IsNullOrEmpty(level.songFilename) || loadedLevelIsDeleted[key]) return;
        if (FindLevelFile(key, level.songFilename) is not { } path) return;
        // Only load the section that is played: songs may be hours long, and the player may just be scrolling past this level.
        var section = new SoundPart(level.previewSongStart, previewSongPlayer.ClampDuration(level.previewSongDuration) + 1);
        newSongKey = AudioManager.ExternalKey(path, section);
        loadSongCoroutine?.Stop();
        loadSongCoroutine = StartRoutine(LoadSong(path, section, newSongKey));
    }

    private IEnumerator LoadSong(string path, SoundPart section, string songKey)
    {
        yield return audioManager.FindOrLoadAudioClipExternal(path, part: section);
        if (!audioManager.audioLib.TryGetValue(songKey, out AudioClip? clip)) Log.Warning($"Couldn't load preview: {songKey}");
        else if (levelToSelect != null && loadedLevels[levelToSelect].level != null)
        {
            if (songKey == newSongKey) previewSongPlayer.Play(clip, 0, (float)section.Seconds - 1, currentSongVolume);
            lastSongsLoaded.Remove(songKey);
            lastSongsLoaded.Add(songKey);
            while (lastSongsLoaded.Count > MaxCachedMedia)
            {
                audioManager.RemoveClip(lastSongsLoaded[0]);
                lastSongsLoaded.RemoveAt(0);
            }
        }
        loadSongCoroutine = null;
    }

    public void StopCurrentLevelSong()
    {
        if (previewSongPlayer.looping) previewSongPlayer.Stop();
        loadSongCoroutine?.Stop();
        loadSongCoroutine = null;
    }

    private void UnloadMedia()
    {
        previewSongPlayer.audioSource?.Stop();
        StopLoadingPicture();
        foreach (string song in lastSongsLoaded) audioManager.RemoveClip(song);
        lastSongsLoaded = [];
        portalQuad.RemoveTexture();
        imgHolder.Unload(onlyIfUnused: false);
        lastTexturesLoaded = [];
    }

    private void ClearLinks()
    {
        foreach (Transform button in artistMediaContainer.Children) button.Object.Destroy();
    }

    /// <summary>Adds a button for each web page that the level names. Anything that isn't a web address is ignored.</summary>
    /// <returns>The number of pages.</returns>
    private int ShowLinks(string links)
    {
        int count = 0;
        foreach (string link in links.Replace(" ", "").Split(','))
        {
            if (ParseWebAddress(link) is not { } page) continue;
            count++;
            MediaTemplate.Button(artistMediaContainer, IconFor(page)).Clicked += () =>
            {
                Interface.Selected = null;
                ConfirmOpening(page);
            };
        }
        return count;
    }

    /// <summary>Shows the address to the player before opening it, because it was chosen by the level's author.</summary>
    private void ConfirmOpening(Uri page)
    {
        string address = page.AbsoluteUri;
        ShowQuestion(QelString.Get("cls.openPage", ("host", page.IdnHost)), address.Truncate(MaxAddressLength)!,
            ("editor.ok", () => Links.Open(address)), ("editor.cancel", null));
    }

    /// <summary>Finds the icon by the host alone, because the rest of an address can contain anything.</summary>
    private static string IconFor(Uri page) => Array.Find(sitesWithIcon, site =>
        page.Host == site.Host || page.Host.EndsWith("." + site.Host, StringComparison.Ordinal)).Icon ?? "link_white";

    /// <summary>The web address in a link; null if there is none.</summary>
    private static Uri? ParseWebAddress(string link)
    {
        string address = link.Contains("://") ? link : "https://" + link;
        return Web.IsWebAddress(address) && new Uri(address) is var page && page.Host.Contains('.') ? page : null;
    }
}
