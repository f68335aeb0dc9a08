using Gildrun.Core;
using Gildrun.Meta.Equipment;

namespace Gildrun.Meta.Heroes;

/// <summary>A line that says what a level or a star gives, bright once it is earned.</summary>
public abstract class HeroBonusRow : Component
{
    [Child] Label m_TxtDesc = null!;
    [Child] SceneObject m_ImgLock = null!;
    [Child] SceneObject m_ImgEarned = null!;

    public bool IsUnlocked { get; private set; }

    protected static string DescribeStat(string stat, float value) =>
        Texts.Of($"BonusLevelEvolve/{stat}", MyUtils.GetStatValueFormat(stat, value));

    protected static string DescribeAbility(string perk, float value) =>
        Texts.Of($"PerkEquipment/{perk}", EquipmentUtils.GetEquipmentPerkValueFormat(perk, value));

    protected static string ForWhom(int allHero, string words) => allHero > 0 ? $"{Texts.Of("BonusLevelEvolve/allHero")} {words}" : words;

    protected void Show(string words, bool isUnlocked)
    {
        IsUnlocked = isUnlocked;
        m_TxtDesc.Text = words;
        m_ImgLock.SetActive(!isUnlocked);
        m_ImgEarned.SetActive(isUnlocked);
        Get<Image>()?.Picture = Assets.Load<Picture>(isUnlocked ? "Controls/row/plain" : "Controls/row/done");
    }
}
