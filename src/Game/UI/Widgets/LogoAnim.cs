namespace Gildrun.UI;

/// <summary>A figure that plays a clip once and tells of its end. A new clip takes the place of what was to follow the old one.</summary>
[Requires(typeof(Figure))]
public sealed class LogoAnim : Component
{
    Figure Figure => Object.GetOrAdd<Figure>();

    public void ShowAnim(string animName, Action? onFinish)
    {
        var play = Figure.Play(animName);
        if (onFinish is not null) play.OnCompleted(onFinish);
    }

    public void SetRepeatAnim(string animName) => Figure.Play(animName, loop: true, blend: 0);

    public void ShowAnimAndRepeat(string firstAnim, string nextAnim) => ShowAnim(firstAnim, () => SetRepeatAnim(nextAnim));
}
