using System.Diagnostics;
using Gildrun.Config;
using Gildrun.Data.Access;
using Gildrun.Data.Store.Player;

namespace Gildrun.Tests.Access;
public sealed class TmpBench : GuestTest
{
    [Fact] public void M()
    {
        var o = new List<string>();
        void T(string n, int c, Action a) { var w = Stopwatch.StartNew(); for (int i = 0; i < c; i++) a(); o.Add($"{n}: {w.Elapsed.TotalMilliseconds / c:0.00000} ms"); }
        T("first formula", 1, () => GameUtils.CalcStat(1, 2, 3));
        T("second formula", 1, () => GameUtils.CalcStatByTime15(1, 2));
        T("third", 1, () => GameUtils.CalcStatByTime9(1, 2));
        T("eval", 1000000, () => GameUtils.CalcStatByTime15(1, 2));
        T("GetGameData", 1000000, () => DBHelper.GetGameData());
        T("config", 1000000, () => DBHelper.GetConfigInt("stamina_max"));
        T("persist", 200, DBHelper.PersitGameData);
        T("load", 1, GameConfigManager.instance.LoadInitValues);
        var e = DBHelper.GetZombieModelByNameCode("act1_orc2")!;
        T("zombie", 100000, () => e.CalcStats());
        T("10000 rows", 1, () => DBHelper.ReplaceItems(Enumerable.Range(0, 10000).Select(i => new DBPlayerEquipmentItem { uid = $"{i}" })));
        File.WriteAllLines("/tmp/acc_bench.txt", o);
    }
}
