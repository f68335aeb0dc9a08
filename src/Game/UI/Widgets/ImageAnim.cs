using Gildrun.Config;

namespace Gildrun.UI;

/// <summary>Shows either a still picture or one of its animations.</summary>
public sealed class ImageAnim : Component
{
    [Child] Image img = null!;
    [Child] SceneObject[] anims = [];

    /// <summary>Without a path the picture stays what it is.</summary>
    public void LoadImages(string path)
    {
        ShowAnim(null);
        img.Show();
        if (path != "") img.Picture = GameUtils.LoadImage(path);
    }

    public void ShowAnim(string? name)
    {
        img.Hide();
        foreach (var anim in anims) anim.SetActive(anim.Name == name);
    }
}
