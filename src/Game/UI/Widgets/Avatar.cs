using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>A player's picture: the first hero's, until their own has come.</summary>
[Requires(typeof(Image))]
public sealed class Avatar : Component
{
    public void LoadAvatar(string? url)
    {
        var remote = Object.GetOrAdd<RemoteImage>();
        remote.OwnPicture = GameUtils.LoadHeroAva("Knight");
        remote.LoadImageFromURL(url, RemoteImage.SmallestPicture);
    }

    public void LoadDefault() => LoadAvatar(null);
}
