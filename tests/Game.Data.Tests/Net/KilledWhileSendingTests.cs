using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;
using Gildrun.Startup;

namespace Gildrun.Tests;

/// <summary>The game and the server inside it in a real process, which is killed again and again while it grants and sends.</summary>
public sealed class KilledWhileSendingTests : SyncTest
{
    const int GoldPerItem = 10;

    [Fact]
    public void BothSidesAgreeInTheEndAndNoConfirmedGrantIsMissing()
    {
        long purse = Game.gold;
        int confirmed = 0;
        Crash();
        // The first kills fall around the registration, the others among the writes.
        foreach (int grants in new[] { 1, 2, 5, 23, 60 })
        {
            using var game = new OtherProcess(GrantAndSendOnAndOn);
            for (int grant = 0; grant < grants; grant++) game.ReadLine();
            game.Kill();
            confirmed += grants;
        }
        Await(StartUp.MakeReady());
        Assert.NotEqual("", APIHelper.GetPlayerToken());
        Drain();

        var (items, server) = (DBHelper.GetList<DBPlayerEquipmentItem>(), OnServer());
        Assert.InRange(items.Count, confirmed, int.MaxValue);
        Assert.Equal((purse + items.Count * GoldPerItem, Game.gold), (Game.gold, server.game_data?.gold));
        Assert.Equal(Describe(items), Describe(server.equipment_items));
    }

    static void GrantAndSendOnAndOn()
    {
        while (Game.gold < 1_000_000)
        {
            OfflineLogic.Grant(new OfferData { gold = GoldPerItem, equipments = [new() { rarity = 1 }] }, "test");
            Console.WriteLine("granted");
            for (int frame = 0; frame < 4; frame++)
            {
                UpdateTaskMgr.getInstance().CheckTask();
                Stage.Step();
            }
        }
    }
}
