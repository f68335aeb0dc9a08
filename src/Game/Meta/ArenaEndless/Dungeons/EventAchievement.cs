using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Offers;
using Gildrun.Meta.Quests;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A room of a dungeon, its prize, and whether that was paid.</summary>
public sealed class EventAchievement : Component
{
    [Child] Label m_Room = null!;
    [Child] ItemReward itemReward = null!;
    [Child] SceneObject m_Check = null!;

    string m_Id = "";

    public ItemReward Prize => itemReward;

    public string GetAchievementId() => m_Id;

    public void SetAchievement(DBAchievement achievement)
    {
        m_Id = achievement.achieveId;
        m_Room.Text = $"{Texts.Of("Default/room")} {achievement.value}";
        OfferMgr.ShowOneItem(GachaManager.GetBPOffer(achievement.gachabox), itemReward);
        m_Check.SetActive(AchievementUtils.GetAchievementComplete(m_Id));
    }
}
