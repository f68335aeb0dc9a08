using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Shows the picture that the tables name for the main button, if they name one.</summary>
public sealed class MainButton : Component
{
    protected override void OnStart()
    {
        if (DBHelper.GetConfigString("main_button_img") is { Length: > 0 } url)
            Object.GetOrAdd<RemoteImage>().LoadImageFromURL(url, RemoteImage.SmallestPicture, inheritBorder: true);
    }
}
