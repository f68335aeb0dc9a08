using Gildrun.Config;

namespace Gildrun.Meta.Rewards;

/// <summary>The card of a look that a hero can wear. Without a portrait of its own it shows the hero as he is.</summary>
public sealed class ItemSkin : Component
{
    [Child] Image m_SkinAva = null!;
    [Child] Label txtName = null!;
    [Child] SceneObject m_ImgLock = null!;
    [Child] SceneObject m_ImgSelected = null!;

    /// <summary>Its own copy.</summary>
    public HeroSkin? m_SkinData { get; private set; }

    public Action<HeroSkin>? m_OnClickSkinAva { get; set; }

    public void SetSkin(HeroSkin skin)
    {
        m_SkinData = skin.Clone();
        m_SkinAva.Picture = Assets.Find<Picture>($"Images/Character/Heroes/{skin.m_HeroNameCode}/Skin_{skin.m_NameCode}")
            ?? GameUtils.LoadHeroAva(skin.m_HeroNameCode);
        m_SkinAva.Grey = skin.m_IsUnlock ? 0 : 1;
        txtName.Text = skin.m_Name;
        m_ImgLock.SetActive(!skin.m_IsUnlock);
    }

    public void SetSelected(bool isSelected) => m_ImgSelected.SetActive(isSelected);

    public void OnClickHeroAva()
    {
        if (m_SkinData is not null) m_OnClickSkinAva?.Invoke(m_SkinData);
    }
}
