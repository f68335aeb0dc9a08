using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Meta.MiniEvents;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A row that leads to a feature, and closes every popup in its way.</summary>
public sealed class ItemHowToGet : Component
{
    [Child] Label m_LbFeatureName = null!;
    [Child] Image m_FeatureImage = null!;

    GameFeature m_GameFeature;
    Action? m_OnClickGoTo;
    Shortcut? m_Shortcut;

    /// <summary>Whether the player could go there now, and do it. Nothing leads out of a battle.</summary>
    public static bool LeadsSomewhere(GameFeature feature) => !Shortage.IsInBattle && HomeDoors.Of(feature) is { IsOpen: true } && feature switch
    {
        GameFeature.ShopHeroShard => GameFeaturesUtils.CanUnlockShopCategory(ShopCategory.HeroShard),
        GameFeature.ScrapEquipment => HeroUtils.GetListEquipments(getPerkStat: false).Exists(piece => !piece.m_IsMergeMaterial),
        GameFeature.Monopoly or GameFeature.WhackAMole or GameFeature.BounceWick or GameFeature.Graveyard =>
            MiniEventUtils.CheckMiniEventAvailable(Enums.Named<MiniEventType>($"{feature}")),
        GameFeature.Clan => DBHelper.State.clan_data is { is_joined_clan: > 0 },
        _ => true,
    };

    public void SetData(GameFeature feature) => SetData(feature, null, null);

    internal void SetData(GameFeature feature, Action? onClickGoTo, Shortcut? shortcut)
    {
        m_Shortcut = shortcut;
        m_GameFeature = feature;
        m_OnClickGoTo = onClickGoTo;
        m_LbFeatureName.Text = feature switch
        {
            _ when shortcut is not null => Texts.Of(shortcut.Name),
            GameFeature.Clan => Texts.Of("Clan/shop_title"),
            GameFeature.Arena => Texts.Of("Arena/shop_title"),
            _ => GameFeaturesUtils.GetFeatureName(feature),
        };
        m_FeatureImage.Load(GameFeaturesUtils.GetFeatureImagePath(feature));
        m_FeatureImage.Object.LocalScale = new Vector2(feature == GameFeature.BossRaid ? -1 : 1, 1);
    }

    /// <summary>For a row that stands alone: it hides unless it leads somewhere.</summary>
    public void Offer(GameFeature feature)
    {
        Object.SetActive(LeadsSomewhere(feature));
        SetData(feature);
    }

    public void ClickGoTo()
    {
        m_OnClickGoTo?.Invoke();
        if (SceneHome.instance is not null)
        {
            if (m_Shortcut is null) GameFeaturesUtils.GoFromPopup(m_GameFeature);
            else SceneHome.GoFromPopup(m_Shortcut.Go);
            return;
        }
        PopupManager.CloseDialogs();
        SceneHome.Open(Scenes.Current, $"{m_GameFeature}");
    }
}
