using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>A run through a dungeon, whether or not it is open today: 1 is easy, 3 hard.</summary>
public sealed class DungeonPlay : BattlePlay
{
    protected override string Kind => "dungeon:1..3 [--tier 1..3]";
    protected override string Purpose => "an event's dungeon";

    protected override int? UsualReach => 3;

    protected override async Task Launch()
    {
        var dungeon = DBHelper.GetListEvents()[Number(1, 3) - 1];
        var tier = (EventDifficult)((int)Arguments.Number("tier", 1) - 1);
        await OpenHome();
        SceneHome.StartDungeon(dungeon, tier);
    }
}
