using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>A player's picture: one that comes with the game, or one from the net. Until that has come, it is a knight.</summary>
[Requires(typeof(Image))]
public sealed class Avatar : Component
{
    /// <summary>Of whoever has not chosen any.</summary>
    public const string Newcomer = "knight";

    /// <param name="url">An address, or the name of a picture of the game's own, such as "fox".</param>
    public void LoadAvatar(string? url)
    {
        var remote = Object.GetOrAdd<RemoteImage>();
        remote.OwnPicture = GameUtils.LoadPlayerAvatar(url) ?? GameUtils.LoadPlayerAvatar(Newcomer);
        remote.LoadImageFromURL(ImageCache.IsWebAddress(url ?? "") ? url : null, RemoteImage.SmallestPicture);
    }

    public void LoadDefault() => LoadAvatar(null);
}
