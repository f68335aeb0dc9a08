using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

/// <summary>What a prize for the use of tools granted.</summary>
public sealed class GraveyardEventResponse : DataResponse<BaseRewardData>;

/// <summary>The prizes for the use of tools on the digging board, one after the other and then from the first again.</summary>
public sealed class GraveyardEventUseTools
{
    /// <summary>Read when they are first asked for, since points alone tell whether a prize is ready.</summary>
    public List<DBGraveyardReward> Rows =>
        field ??= DBHelper.GetListGraveyardRewardByCategory(CastleGraveyardUtils.GetGraveyardEventName(GraveyardEventType.UseTools));

    /// <summary>The prize that comes next; null when the table has none for it.</summary>
    public DBGraveyardReward? Next => Rows.Find(row => row.index == DBHelper.State.graveyard_event_usetools_reward_index);

    /// <summary>The points that each prize costs. What is over counts toward the next.</summary>
    public static int GetGoal() => Math.Max(1, DBHelper.GetConfigInt("cf_graveyard_event_use_tools_ratio", 80));

    /// <summary>The points that one use of a tool earns.</summary>
    public static int GetPoints(CastleGraveyardItemType tool) => tool switch
    {
        CastleGraveyardItemType.Pickaxe => GameConfigManager.instance.CF_GRAVEYARD_EVENT_USE_TOOLS_SHOVEL_POINT,
        CastleGraveyardItemType.Sword => GameConfigManager.instance.CF_GRAVEYARD_EVENT_USE_TOOLS_SWORD_POINT,
        CastleGraveyardItemType.TNT => GameConfigManager.instance.CF_GRAVEYARD_EVENT_USE_TOOLS_TNT_POINT,
        _ => 0,
    };

    public bool CanClaim() => DBHelper.State.graveyard_total_tools_point >= GetGoal();

    public GraveyardEventResponse GetReward() => OfflineLogic.ClaimGraveyardToolsReward(this);
}
