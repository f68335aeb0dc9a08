namespace Gildrun.UI;

/// <summary>Has its figure play one clip once and then loop another; either may be left out.</summary>
[Requires(typeof(Figure))]
public sealed class AutoLoopAnim : Component
{
    public string anim_start = "";
    public string anim_loop = "";

    public void PlayAnim()
    {
        var figure = Object.GetOrAdd<Figure>();
        figure.ClearTracks();
        figure.Play(anim_start);
        figure.Queue(anim_loop, loop: true);
    }

    protected override void OnEnable() => PlayAnim();

    protected override IEnumerable<string> Check() =>
        new[] { anim_start, anim_loop }
            .Where(clip => clip != "" && Get<Figure>()?.HasClip(clip) != true)
            .Select(clip => $"the figure has no clip \"{clip}\"");
}
