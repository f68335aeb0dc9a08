using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>The one cell in which every list shows a reward. A tap explains it, unless its owner has another use for the tap.</summary>
public sealed class ItemReward : Component
{
    const float CountSeconds = 0.6f;

    [Child] Image normalBg = null!;
    [Child] Image imageReward = null!;
    [Child] Image iconMaterial = null!;
    [Child] Image imgPerk = null!;
    [Child] ChestAnimation chestAnim = null!;
    [Child] Label txtCount = null!;
    [Child] Label txtLevel = null!;
    [Child] SceneObject typeS = null!;
    [Child] SceneObject icCanSelectItem = null!;
    [Child] SceneObject checkIcon = null!;

    Group? m_Vacancy;
    Tween? m_Counting;

    /// <summary>Shared with the owner, who calls <see cref="UpdateUI"/> after changing it.</summary>
    public ItemRewardData data { get; set; } = new();

    public Action<ItemReward>? OnClickAction { get; set; }

    /// <summary>The amount is the most that can be had.</summary>
    public bool is_max_reward { get; set; }

    /// <summary>The grade of its frame.</summary>
    public ItemRarity Grade { get; private set; }

    public void SetData(ItemRewardData pData)
    {
        data = pData;
        UpdateUI();
    }

    public void UpdateUI()
    {
        m_Vacancy?.Opacity = 1;
        m_Vacancy = null;
        m_Counting?.Kill();
        data.Normalize();
        var look = RewardLook.Of(data);
        Object.Name = $"ItemReward_{data.type}{(data.random_item ? "_random" : data.select_item ? "_select" : "")}";
        Object.SetActive(data.type != RewardType.hero || DBHelper.GetHeroConfigByNameCode(data.HeroCode) is not null);

        Grade = look.Grade;
        normalBg.Picture = RewardLook.GetBgRaritySprite(look.Grade);
        imageReward.Picture = look.Icon;
        iconMaterial.Picture = look.Sign;
        imgPerk.Picture = look.Perk;
        chestAnim.Object.SetActive(data.type == RewardType.chest);
        if (data.type == RewardType.chest) chestAnim.ShowAnim(data.chestType);
        txtCount.Text = look.IsCounted && !data.hide_count ? Amount(data.count) : "";
        txtLevel.Text = !look.IsCounted && data.level > 1 ? RewardLook.LevelText(data.level) : "";
        typeS.SetActive(data.special > 0);
        icCanSelectItem.SetActive(data.select_item);
    }

    /// <summary>Has the amount run up to what it is.</summary>
    public void CountUp(float delay = 0)
    {
        m_Counting?.Kill();
        if (txtCount.Text == "" || data.count <= 1) return;

        void ShowShare(float share) => txtCount.Text = Amount(Math.Max(1, (long)(data.count * (double)share)));
        ShowShare(0);
        m_Counting = Tween.Value(0, 1, CountSeconds, ShowShare, txtCount.Object).Delayed(delay).InRealTime();
    }

    public string GetInfo() => RewardInfos.Of(data);

    public string GetNameTitle() => data.GetRewardName();

    /// <summary>What is taken is grey under a tick.</summary>
    public void ShowChecked(bool isChecked)
    {
        checkIcon.SetActive(isChecked);
        foreach (var picture in (Image[])[normalBg, imageReward, iconMaterial, imgPerk]) picture.Grey = isChecked ? 1 : 0;
    }

    /// <summary>The reward has flown off: nothing is seen until the next one, but the cell keeps its place in the list.</summary>
    public void Vacate() => (m_Vacancy = Object.GetOrAdd<Group>()).Opacity = 0;

    public void ClickItem()
    {
        if (OnClickAction is { } action) action(this);
        else if (GetInfo() is { Length: > 0 } info) PopupTooltip.getInstance().ShowInfo(info, Object);
    }

    string Amount(long count)
    {
        // One stamina stands for the gift of unlimited stamina.
        if (data is { type: RewardType.stamina, count: 1 }) return "∞";

        string prefix = is_max_reward ? $"{Texts.Of("Common/max")}: " : "×";
        return prefix + AbbrevationUtils.AbbreviateNumber(count);
    }
}
