/*
 * Lists the festival's missions and lets the player claim them or go where they are done.
 * UpdateUIMissions picks the quest rows of the current event and fills the cells through LineOf,
 * which works out the next goal from the points already claimed. A claim passes UpdateUIMissions
 * along as its follow-up, so that the lines can move on to their next goals.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.SeasonEvents;

// The missions, each of which pays again and again: whenever its deed has been done so many times more.
public sealed partial class PopupSeasonEventSpin
{
    [Child] SceneObject m_Missions = null!;
    [Child] Label txtDesc = null!;
    [Child] QuestCell[] listQuestItem = [];

    public void UpdateUIMissions()
    {
        var rows = DBHelper.GetListQuest().FindAll(row => row.event_code == m_SeasonEventConfig?._EventCode);
        // Cells left over are hidden; rows beyond the number of cells are not shown.
        foreach (var (place, cell) in listQuestItem.Index())
        {
            cell.Object.SetActive(place < rows.Count);
            if (place < rows.Count) cell.Show(LineOf(rows[place]));
        }
        UpdateCurrency();
    }

    public void OnClickClaimQuest(SeasonEventQuestType type, int point, Vector2 place) => Claiming.StartFrom(
        place, this, () => OfflineLogic.ClaimSeasonEventQuest((int)type, point), UpdateUIMissions);

    /// <summary>Leads to where a mission's deed can be done; the hub closes in any case.</summary>
    public void OnClickQuestGoto(SeasonEventQuestType type)
    {
        GameFeaturesUtils.GoFromPopup(type switch
        {
            SeasonEventQuestType.OpenChest => GameFeature.Shop,
            SeasonEventQuestType.QuickPatrol => GameFeature.QuickPatrol,
            SeasonEventQuestType.PlayDailyEvent => GameFeature.GoldMine,
            _ => GameFeature.StoryMode,
        });
    }

    QuestLine LineOf(DBSeasonEventQuest row)
    {
        var state = SeasonEventUtils.GetSeasonEventUserData();
        var type = Enums.Named<SeasonEventQuestType>(row.variable);
        // At least 1, as the next step divides by it.
        int step = Math.Max(1, row.value);
        // The next multiple of step above what was claimed: step 5 with 10 claimed gives 5 * (10 /
        // 5 + 1) = 15. The product is a long, so that it doesn't overflow before Clamp.
        int goal = Amounts.Clamp((long)step * (state.GetQuestClaimPoint(type) / step + 1));
        // For these two Go is null, so their lines lead nowhere.
        bool isDoneByTheWay = type is SeasonEventQuestType.Login or SeasonEventQuestType.KillEnemy;
        return new QuestLine(
            QuestSign.Words($"SeasonEvent/season_event_quest_desc_{row.variable}", goal), state.GetQuestPoint(type), goal,
            DBHelper.IsClaimSeasonEventQuest(type, goal))
        {
            Icon = QuestSign.Of(row.variable).Icon,
            Rewards = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.rewards),
            Claim = place => OnClickClaimQuest(type, goal, place),
            Go = isDoneByTheWay ? null : () => OnClickQuestGoto(type),
        };
    }
}
