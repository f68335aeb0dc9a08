using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The stones' page: the circle around their sums, and below it what they do in battle.</summary>
public sealed class PopupAlchemy : SingletonPopup<PopupAlchemy>
{
    [Child] PlayerAlchemyUI playerAlchemyUI = null!;
    [Child] Label txtAtk = null!;
    [Child] Label txtHp = null!;
    [Child] Layout m_PerkItemContainer = null!;
    [Child] Label m_NoSkillMsg = null!;
    [Child] SceneObject m_MergeBtn = null!;

    public override Action Return => () => Open();

    public override void Show()
    {
        base.Show();
        OnReloadEquipment();
    }

    public void OnClickMyStones() => PanelAlchemyItem.Open();

    public void ClickMerge() => PanelAlchemyFuse.Open();

    public void OnReloadEquipment()
    {
        playerAlchemyUI.LoadData();
        LoadAlchemyStat(DBHelper.GetListEquippedAlchemyStonesWithoutNull());
        MyUtils.ShowNoticeOnObject(m_MergeBtn, OfflineLogic.CanFuseAlchemy());
    }

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_RELOAD_EQUIPMENT, OnReloadEquipment);

    protected override void OnDisable() => Messages.Remove(this);

    static string Sum(IEnumerable<AlchemyStoneModel> stones) => $"+{NumberHelper.Plain(stones.Sum(GameUtils.GetMainAlchemyStats))}";

    void LoadAlchemyStat(List<AlchemyStoneModel> worn)
    {
        txtAtk.Text = Sum(worn.Where(Stones.Attacks));
        txtHp.Text = Sum(worn.Where(stone => !Stones.Attacks(stone)));

        var perks = worn.SelectMany(GameUtils.GetAlchemyPerksModel).ToList();
        m_PerkItemContainer.SetItems(perks, (AlchemyPerkItem row, (AlchemyStoneModel Stone, EquipmentPerkModel Perk) line) =>
            row.SetEquipmentPerk(line.Stone, line.Perk));
        m_NoSkillMsg.SetActive(perks.Count == 0);
        m_NoSkillMsg.Term = worn.Count == 0 ? "Alchemy/no_skill_msg" : "Alchemy/no_skill_yet";
    }
}
