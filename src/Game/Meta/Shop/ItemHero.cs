/*
 * Draws whatever hero its owner hands over through SetHeroData, and hands that hero back together
 * with the card when it is clicked. The callback is the owner's to set; without a hero or a
 * callback a click does nothing.
 */
using Gildrun.Battle.Characters;
using Gildrun.Config;
using Gildrun.Core.Texts;
using Gildrun.UI.Widgets;

namespace Gildrun.Meta.Shop;

/// <summary>A hero's card: portrait and name on the colour of his grade.</summary>
public sealed class ItemHero : AbstractItemUI
{
    public HeroModel? m_HeroData;
    public Action<HeroModel, ItemHero>? m_OnClickHeroItem;

    [Child] Image avatarHeroImg = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject m_ImgLock = null!;
    [Child] SceneObject m_PatrolBG = null!;

    public void SetHeroData(HeroModel hero)
    {
        m_HeroData = hero;
        UpdateUI();
    }

    public void UpdateUI()
    {
        // The mark is cleared on each redraw, even without a hero, so an owner must call
        // SetImgPatrol(true) after SetHeroData or UpdateUI.
        SetImgPatrol(false);
        if (m_HeroData is not { } hero) return;

        Get<Image>()?.Picture = Assets.Load<Picture>($"Controls/tile/{GameUtils.GetTrueRarity(hero.m_Rarity)}");
        (avatarHeroImg.Picture, avatarHeroImg.Grey) = (GameUtils.LoadHeroAva(hero), hero.m_IsUnlock ? 0 : 1);
        txtName.Text = LanguageUtils.GetLocalizeString(hero.m_NameCode, hero.m_Name, LanguageCategory.Hero);
        m_ImgLock.SetActive(!hero.m_IsUnlock);
    }

    /// <summary>Marks the hero as one who has his place already.</summary>
    public void SetImgPatrol(bool placed) => m_PatrolBG.SetActive(placed);

    public void OnClickHeroItem()
    {
        if (m_HeroData is { } hero) m_OnClickHeroItem?.Invoke(hero, this);
    }
}
