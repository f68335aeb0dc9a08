using Gildrun.Battle.Modes;
using Gildrun.Meta.Rewards;

namespace Gildrun.DevTools;

/// <summary>What the result has shown as the run's pay.</summary>
public sealed class RewardExtra : BattleExtra
{
    public override void Report(LastLine line) => line["rewards"] = UIMissionComplete.instance?.Object.GetAllInChildren<ItemReward>()
        .Where(cell => cell.IsLive).Select(cell => $"{cell.data.type} {cell.data.count}").ToArray() ?? [];
}
