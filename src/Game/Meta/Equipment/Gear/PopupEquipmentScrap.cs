using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>Asks how a piece is to be taken apart, and shows for each way what would come back. Its tabs are the ways.</summary>
public sealed class PopupEquipmentScrap : SingletonPopup<PopupEquipmentScrap>
{
    [Child] Label m_Title = null!;
    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] BasicSlotItem m_Cell = null!;
    [Child] Label m_TxtDesc = null!;
    [Child] SceneObject m_Receive = null!;
    [Child] GachaBoxItem m_Preview = null!;
    [Child] Label m_TxtWarning = null!;
    [Child] Button m_BtnScrap = null!;
    [Child] Label m_TxtScrap = null!;

    Answer<ScrapType>? m_Answer;
    EquipmentModel m_Gear = new();
    ScrapType m_Way;

    static bool MayScrap => GameConfigManager.getInstance().CF_ENABLE_SCRAP_EQUIPMENT;

    /// <summary>Only the steps within a tier can be taken back.</summary>
    bool CanDowngrade => (int)Rarities.Tier((ItemRarity)m_Gear.m_Rarity) != m_Gear.m_Rarity;

    bool CanLevelDown => m_Gear.m_Level > 1;

    public static Task<ScrapType> OpenAsync(EquipmentModel gear)
    {
        var popup = Open();
        popup.m_Answer = new();
        popup.Begin(gear);
        return popup.m_Answer.Task;
    }

    public void ShowTab(int tab)
    {
        m_Way = (ScrapType)tab;
        switch (m_Way)
        {
            case ScrapType.scrap:
                Describe("scrap", EquipmentUtils.GetOfferReward_Scrap(m_Gear));
                break;
            case ScrapType.leveldown:
                Describe("level_down", CanLevelDown ? EquipmentUtils.GetOfferReward_LevelDown(m_Gear) : null);
                m_TxtWarning.Term = "Equipment/lowest_level";
                break;
            default:
                Describe("downgrade", CanDowngrade ? EquipmentUtils.GetOfferReward_Downgrade(m_Gear) : null);
                m_TxtWarning.Term = "Equipment/lowest_grade";
                break;
        }
    }

    public void ClickScrap()
    {
        var answer = m_Answer;
        m_Answer = null;
        RemovePopup();
        answer?.Give(m_Way);
    }

    public void ClickClose() => RemovePopup();

    protected override void OnDisable() => m_Answer?.Give(ScrapType.None);

    void Begin(EquipmentModel gear)
    {
        m_Gear = gear;
        m_Cell.SetEquipmentModel(gear);
        if (!MayScrap) m_Tabs.DisableTab((int)ScrapType.scrap);

        var first = CanLevelDown || !MayScrap ? ScrapType.leveldown : ScrapType.scrap;
        m_Tabs.OnClickTab((int)(CanDowngrade ? ScrapType.downgrade : first));
    }

    /// <param name="returns">Null when this way is shut for the piece.</param>
    void Describe(string key, OfferData? returns)
    {
        m_Title.Term = $"Equipment/{key}";
        m_TxtScrap.Term = $"Equipment/{key}";
        m_TxtDesc.Text = Texts.Of($"Equipment/{key}_desc", (int)(EquipmentUtils.GetLevelDownRate(m_Way) * 100));
        m_Receive.SetActive(returns is not null);
        m_TxtWarning.Object.SetActive(returns is null);
        m_BtnScrap.Interactable = returns is not null;
        if (returns is not null) m_Preview.ShowOfferData(returns);
    }
}
