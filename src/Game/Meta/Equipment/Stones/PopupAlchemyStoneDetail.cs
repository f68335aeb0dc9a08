using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The page of one stone. For one in the circle it also asks whether to take it out or replace it.</summary>
public sealed class PopupAlchemyStoneDetail : SingletonPopup<PopupAlchemyStoneDetail>
{
    [Child] Image rarityTitle = null!;
    [Child] AlchemySlotItem slotItem = null!;
    [Child] Label txtName = null!;
    [Child] Label txtRarity = null!;
    [Child] Label txtType = null!;
    [Child] Label txtMainStat = null!;
    [Child] Layout statHolder = null!;
    [Child] SceneObject m_BtnLayout = null!;
    [Child] SceneObject btnReplace = null!;

    Answer<PopupEquipmentAction>? m_Answer;

    /// <summary>A stone that the player no longer has opens nothing.</summary>
    public static Task<PopupEquipmentAction> OpenAsync(AlchemyStoneModel stone, bool showActionBtn)
    {
        if (IsOpen || DBHelper.GetDBPlayerAlchemyFromDB(stone.m_Uid) is null) return Task.FromResult(PopupEquipmentAction.None);

        Novelty.NoteSeen([stone.m_Uid]);
        var popup = Open();
        popup.Fill(stone, showActionBtn);
        popup.m_Answer = new(popup, fallback: PopupEquipmentAction.None);
        return popup.m_Answer.Task;
    }

    public void ClickUnEquip() => Finish(PopupEquipmentAction.UnEquip);

    public void ClickReplace() => Finish(PopupEquipmentAction.Replace);

    public void ClickClose() => Finish(PopupEquipmentAction.None);

    void Fill(AlchemyStoneModel stone, bool showActionBtn)
    {
        var rarity = (ItemRarity)stone.m_Rarity;
        rarityTitle.Picture = RewardLook.GetTitleBgByRarity(rarity);
        slotItem.SetAlchemyStoneModel(stone, stone.m_EquipType);
        txtName.Term = Stones.NameTerm(stone);
        txtRarity.Text = Texts.Of($"ItemRarity/{rarity}").ToUpperInvariant();
        txtType.Term = Stones.Attacks(stone) ? "Alchemy/offensive" : "Alchemy/defensive";
        Stones.ShowMainStat(txtMainStat, stone);
        EquipmentPerkItem.ShowAll(statHolder, stone, upTo: ItemRarity.Mythical);
        m_BtnLayout.SetActive(showActionBtn);
        MyUtils.ShowNoticeOnObject(btnReplace, showActionBtn && EquipmentUtils.CheckCanEquipAlchemy(stone.m_Uid, stone.m_EquipType));
    }

    void Finish(PopupEquipmentAction action)
    {
        RemovePopup();
        m_Answer?.Give(action);
    }
}
