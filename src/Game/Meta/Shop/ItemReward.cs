using Gildrun.Core.Texts;
using Gildrun.Data.Access;
using Gildrun.UI.Popups;

namespace Gildrun.Meta.Shop;

/// <summary>The one cell in which every list shows a reward. A tap explains it, unless its owner has another use for the tap.</summary>
public sealed class ItemReward : Component
{
    [Child] Image normalBg = null!;
    [Child] Image imageReward = null!;
    [Child] Image iconMaterial = null!;
    [Child] Label txtCount = null!;
    [Child] Label txtLevel = null!;
    [Child] SceneObject typeS = null!;
    [Child] SceneObject icCanSelectItem = null!;
    [Child] SceneObject checkIcon = null!;

    Group? m_Vacancy;

    /// <summary>Shared with the owner, who calls <see cref="UpdateUI"/> after changing it.</summary>
    public ItemRewardData data { get; set; } = new();

    public Action<ItemReward>? OnClickAction { get; set; }

    /// <summary>The amount is the most that can be had.</summary>
    public bool is_max_reward { get; set; }

    public void SetData(ItemRewardData pData)
    {
        data = pData;
        UpdateUI();
    }

    public void UpdateUI()
    {
        m_Vacancy?.Opacity = 1;
        m_Vacancy = null;
        data.Normalize();
        var look = RewardLook.Of(data);
        Object.Name = $"ItemReward_{data.type}{(data.random_item ? "_random" : data.select_item ? "_select" : "")}";
        Object.SetActive(data.type != RewardType.hero || DBHelper.GetHeroConfigByNameCode(data.HeroCode) is not null);

        normalBg.Picture = Assets.Find<Picture>($"frame/{(int)look.Grade}") ?? Assets.Load<Picture>("frame/0");
        (imageReward.Picture, iconMaterial.Picture) = (look.Icon, look.Sign);
        txtCount.Text = look.IsCounted && !data.hide_count ? Amount() : "";
        txtLevel.Object.SetActive(!look.IsCounted && data.level > 1);
        txtLevel.SetTerm("Common/level_number", data.level);
        typeS.SetActive(data.special > 0);
        icCanSelectItem.SetActive(data.select_item);
    }

    public string GetInfo() => RewardInfos.Of(data);

    public string GetNameTitle() => data.GetRewardName();

    public void ShowChecked(bool isChecked) => checkIcon.SetActive(isChecked);

    /// <summary>The reward has flown off: nothing is seen until the next one, but the cell keeps its place in the list.</summary>
    public void Vacate() => (m_Vacancy = Object.GetOrAdd<Group>()).Opacity = 0;

    public void ClickItem()
    {
        if (OnClickAction is { } action) action(this);
        else if (GetInfo() is { Length: > 0 } info) PopupTooltip.getInstance().ShowInfo(info, Object);
    }

    string Amount()
    {
        // One stamina stands for the gift of unlimited stamina.
        if (data is { type: RewardType.stamina, count: 1 }) return "∞";

        string prefix = is_max_reward ? $"{LanguageUtils.GetLocalizeShort("Common/max")}: " : "x";
        return prefix + AbbrevationUtils.AbbreviateNumber(data.count);
    }
}
