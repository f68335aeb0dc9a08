namespace Gildrun.Core;

/// <summary>Has its image show the picture at an address, or at a path of the game's own. Only the last one asked for is shown.</summary>
[Requires(typeof(Image))]
public sealed class RemoteImage : Component
{
    /// <summary>A download smaller than this on both sides is a host's way to say that it has no picture.</summary>
    public const int SmallestPicture = 6;

    Action<bool>? m_Callback;
    bool m_InheritBorder;
    bool m_KnowsOwnPicture;

    /// <summary>What is shown until a picture has come, and if none does; at first the image's own picture.</summary>
    [NotCopied]
    public Picture? OwnPicture
    {
        get => m_KnowsOwnPicture ? field : OwnPicture = Image.Picture;
        set
        {
            field = value;
            m_KnowsOwnPicture = true;
        }
    }

    Image Image => Object.GetOrAdd<Image>();

    LateAsset<Picture> Late => field ??= new LateAsset<Picture>(this, OnDownloadFinish);

    /// <summary>The callback hears whether a picture is shown. A download counts only if one side has at least the least size.</summary>
    public void LoadImageFromURL(string? url, int minSize = 0, Action<bool>? callback = null, bool inheritBorder = false)
    {
        Image.Picture = OwnPicture;
        m_Callback = callback;
        m_InheritBorder = inheritBorder;
        Late.Want(ImageCache.Fetch(url ?? "", minSize));
    }

    /// <summary>Shows the picture if it needs no download.</summary>
    public void LoadImageFromCache(string url)
    {
        Late.Cancel();
        Image.Picture = ImageCache.Find(url) ?? OwnPicture;
    }

    void OnDownloadFinish(Picture? picture)
    {
        if (m_InheritBorder && OwnPicture is { } own) picture?.TakeBordersFrom(own);
        if (picture is not null) Image.Picture = picture;
        m_Callback?.Invoke(picture is not null);
    }
}
