using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;

namespace Gildrun.UI;

/// <summary>A reward where there is no room for its frame: its picture and its amount. A press shows the whole bundle.</summary>
public sealed class RewardSign : Component
{
    [Child] Image m_Picture = null!;
    [Child] Image m_Sign = null!;
    [Child] Label m_Amount = null!;

    OfferData? m_Rewards;

    /// <summary>Off where there is only room for the picture, and <see cref="Amount"/> stands beside it.</summary>
    public bool ShowsAmount { set => m_Amount.SetActive(value); }

    public string Amount => m_Amount.Text;

    /// <summary>Shows the first of them, and hides where there is none.</summary>
    public void Show(OfferData? rewards) => Show(rewards, rewards?.GetListItemRewardData().FirstOrDefault());

    /// <summary>The same for the rewards of a table's row, in its own order.</summary>
    public void Show(List<ItemRewardDataConfig>? row) =>
        Show(ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row), row?.FirstOrDefault()?.Clone());

    public void ClickRewards()
    {
        if (m_Rewards is not null) PopupTooltipItemReward.getInstance().ShowInfo(m_Rewards, Object);
    }

    void Show(OfferData? rewards, ItemRewardData? first)
    {
        m_Rewards = rewards;
        Object.SetActive(first is not null);
        if (first is null) return;

        var look = RewardLook.Of(first);
        m_Picture.Picture = look.Icon;
        m_Sign.Picture = look.Sign;
        m_Amount.Text = look.IsCounted && first.type != RewardType.hero ? AbbrevationUtils.AbbreviateNumber(first.count) : "";
    }
}
