/*
 * Restarts the figure's clip in an endless routine that begins at each enabling.
 */
namespace Gildrun.UI;

/// <summary>Has its figure play a clip every few seconds.</summary>
[Requires(typeof(Figure))]
public sealed class FXShine : Component
{
    public string m_AnimName = "";
    public float m_TimeSchedule = 3;

    protected override void OnEnable() => Run(IShine(Object.GetOrAdd<Figure>()));

    IEnumerator<Wait> IShine(Figure figure)
    {
        while (true)
        {
            figure.ClearTracks();
            figure.Play(m_AnimName);
            // Counted from the clip's start, so a longer clip is cut short.
            yield return Wait.Seconds(m_TimeSchedule);
        }
    }
}
