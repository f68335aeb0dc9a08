namespace Gildrun.Core;

/// <summary>Gives a sprite the picture at an address; if none comes, it keeps its own.</summary>
[Requires(typeof(Sprite))]
public sealed class RemoteSprite : Component
{
    public string url = "";

    protected override void OnStart() => new LateAsset<Picture>(this, Show).Want(ImageCache.Fetch(url));

    void Show(Picture? picture)
    {
        if (picture is not null) Get<Sprite>()?.Picture = picture;
    }
}
