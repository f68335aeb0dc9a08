using Gildrun.Core.Pictures;
using Gildrun.Data.Access;

namespace Gildrun.UI.Widgets;

/// <summary>Gives its button the picture that the tables name, if they name one.</summary>
public sealed class MainButton : Component
{
    protected override void OnStart()
    {
        if (DBHelper.GetConfigString("main_button_img") is { Length: > 0 } url)
            Object.GetOrAdd<RemoteImage>().LoadImageFromURL(url, RemoteImage.SmallestPicture, inheritBorder: true);
    }
}
