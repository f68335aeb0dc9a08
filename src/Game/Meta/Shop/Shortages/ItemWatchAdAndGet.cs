using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>The row that offers what is missing for an ad.</summary>
public sealed class ItemWatchAdAndGet : Component
{
    [Child] Label m_Title = null!;
    [Child] PriceButton m_BtnWatch = null!;

    public void SetData(int watched, int allowed, Action onClickWatchAd)
    {
        m_Title.Text = $"{Texts.Of("Shop/watch_ad_get_remain_resource")} ({allowed - watched}/{allowed})";
        m_BtnWatch.Show(() => Price.Ad(ResourceAdUtils.Place));
        m_BtnWatch.Button.Click = onClickWatchAd;
    }
}
