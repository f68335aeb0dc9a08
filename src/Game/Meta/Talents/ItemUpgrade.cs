/*
 * Shows one talent in either of two states, learned or not, and plays the effects of the draw over
 * it. SetUpgrade and SetEmpty both end in Bind, which sets every part of the tile anew, so a tile
 * can be bound again without traces of its last talent. The effects share two figures, and
 * ShowOnly sees to it that at most one of them is visible.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>A talent's tile: grey and nameless until it is learned, and lit by the draw.</summary>
public sealed class ItemUpgrade : Component
{
    /// <summary>
    /// Gets null when the tile holds a talent that is not learned, so a handler must allow for
    /// that.
    /// </summary>
    public Action<DBPlayerUpgrade?>? clickUpgrade;

    [Child] SceneObject layoutLock = null!;
    [Child] SceneObject layoutLevel = null!;
    /// <summary>
    /// Optional: a tile may come without a name label, hence the null checks in Bind.
    /// </summary>
    [Child] Label? txtUpgradeName = null;
    [Child] Label txtLevel = null!;
    [Child] Image imgUpgradeIcon = null!;
    [Child] Figure m_AnimSelect = null!;
    [Child] Figure m_AnimUnlock = null!;

    DBPlayerUpgrade? m_PlayerUpgrade;
    string m_NameCode = "";
    bool m_IsShowPopup;

    public string GetNameCode() => m_NameCode;

    public void SetUpgrade(DBPlayerUpgrade talent) => Bind(talent.upgrade_name, talent);

    public void SetEmpty(string nameCode) => Bind(nameCode, null);

    public void OnClick() => clickUpgrade?.Invoke(m_PlayerUpgrade);

    public void ShowInfo(bool isShow)
    {
        if (isShow && m_PlayerUpgrade is { } talent) PopupTooltip.getInstance().ShowInfo(TalentWords.Tooltip(talent), Object);
    }

    public void TogglePopup()
    {
        m_IsShowPopup = !m_IsShowPopup;
        ShowInfo(m_IsShowPopup);
    }

    public void DoAnimate() => ShowAnimHighlight();

    public void ShowAnimHighlight() => Play(m_AnimSelect, "Glow");

    public void ShowAnimConfirm() => Play(m_AnimSelect, "Confirm");

    public void ShowAnimUnlock() => Play(m_AnimUnlock, "Unlock");

    public void ShowAnimLevelUp() => Play(m_AnimUnlock, "Level_Up");

    void Bind(string nameCode, DBPlayerUpgrade? talent)
    {
        bool isLearned = talent is not null;
        m_NameCode = nameCode;
        m_PlayerUpgrade = talent;
        // Forgets the last talent's toggle, so the first TogglePopup after binding asks for the
        // tooltip.
        m_IsShowPopup = false;
        layoutLock.SetActive(!isLearned);
        layoutLevel.SetActive(isLearned);
        txtUpgradeName?.SetActive(isLearned);
        txtUpgradeName?.Text = TalentWords.Name(nameCode);
        // A learned special talent reads as the maximum whatever its level; another at level 3
        // reads "3". One not learned gets "0", which stays hidden with layoutLevel.
        txtLevel.Text = isLearned && UpgradeUtils.IsSpecial(nameCode) ? Texts.Of("Common/max") : $"{talent?.level ?? 0}";
        imgUpgradeIcon.Load($"Images/Upgrade/{nameCode}");
        imgUpgradeIcon.Grey = isLearned ? 0 : 1;
        imgUpgradeIcon.Opacity = isLearned ? 1 : 0.45f;
        // Null matches neither figure, so both go dark and no effect of the previous talent stays
        // on.
        ShowOnly(null);

        // A talent that is not learned has nothing to tell, so the keys pass it by.
        Get<Button>()?.Enabled = isLearned;
    }

    void Play(Figure effect, string clip)
    {
        // The figure is switched on before its clip starts, and the other one off, so that
        // "Unlock" replaces a "Glow" still showing.
        ShowOnly(effect);
        effect.Play(clip, blend: 0);
    }

    void ShowOnly(Figure? effect)
    {
        m_AnimSelect.Object.SetActive(effect == m_AnimSelect);
        m_AnimUnlock.Object.SetActive(effect == m_AnimUnlock);
    }
}
