using Gildrun.Data;
using Gildrun.Meta.ArenaEndless;

namespace Gildrun.DevTools;

sealed class EventSamples : PopupSamples
{
    protected override Sample[] Samples =>
    [
        Of<PopupDailyEvent>() with { World = 12 },
        Of<PopupDailyEvent>() with { World = 12, Variant = "UsedUp", Prepare = UseUp },
    ];

    static void UseUp()
    {
        GoldMineUtils.CheckGoldMineTime();
        BossRaidUtils.CheckBossRaidTime();
        DBHelper.State.gold_mine_play_time = 0;
        DBHelper.State.boss_raid_play_time--;
    }
}
