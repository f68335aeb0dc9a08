using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>The picture behind the hub. The configuration can name another, which is then downloaded.</summary>
[Requires(typeof(RemoteImage))]
public sealed class HomeBg : Component
{
    const int SmallestPicture = 6;

    protected override void OnStart()
    {
        if (DBHelper.GetConfigString("home_bg") is { Length: > 0 } address) Get<RemoteImage>()?.LoadImageFromURL(address, SmallestPicture);
    }
}
