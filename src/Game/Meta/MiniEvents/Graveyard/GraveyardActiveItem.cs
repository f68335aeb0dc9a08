using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>One of the three tools: how many there are, and when the next comes back.</summary>
[Requires(typeof(Button))]
public sealed class GraveyardActiveItem : Component
{
    [Child] Label txtCount = null!;
    [Child] TimeLeft m_Time = null!;

    public CastleGraveyardItemType Tool { get; set; }

    public Picture? Icon { get; set; }

    public Rect Rect => field ??= Object.GetOrAdd<Rect>();

    /// <param name="recharge">Called when the next one has come back.</param>
    public void SetUI(int count, Func<double> secondsToNext, Action recharge)
    {
        txtCount.SetNumber(count);
        bool isComing = secondsToNext() > 0;
        if (isComing == m_Time.Object.ActiveSelf) return;

        m_Time.Object.SetActive(isComing);
        if (isComing) m_Time.Count(secondsToNext, atZero: () =>
        {
            // Hidden, so that the next one begins a count of its own.
            m_Time.Object.Hide();
            recharge();
        });
    }

    public void SetChosen(bool isChosen) =>
        Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>(isChosen ? "Controls/row/claim" : "Controls/row/plain");

    protected override void OnCreate() => m_Time.Format = MyUtils.FormatTimeSecondsSimple;
}
