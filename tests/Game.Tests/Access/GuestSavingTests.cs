using Gildrun.Core.Time;
using Gildrun.Data.Access;
using Gildrun.Net;
using Gildrun.Net.Outbox;

namespace Gildrun.Tests.Access;

public sealed class GuestSavingTests : GuestTest
{
    [Fact]
    public void TheWholeStateIsFoundAgainAfterASuddenEnd()
    {
        long gold = Data.gold;
        DBHelper.Together(() =>
        {
            DBHelper.DecreaseGold(Data, 120, "test");
            DBHelper.IncreaseArenaTicket(Data, 3, "test");
            DBHelper.SetUserProperty("best_world", "4");
            DBHelper.SetHeroShard("Knight", 12);
            DBHelper.SetChestTime("Silver", MyTimeManager.Now);
            DBHelper.GetSeasonEventData().season_event_token = 9;
            DBHelper.SaveBaseReward(new BaseRewardData
            {
                equipments = [new() { uid = "bow", e_name_code = "Crossbow", rarity = 2, level = 3 }],
                pets = [new() { uid = "pet", name_code = DBHelper.GetListPet()[0].namecode }],
                unlock_heros = [new() { uid = "hero", hero_name_code = DBHelper.GetListHero()[^1].m_NameCode, level = 5 }],
            });
            var slots = DBHelper.GetPlayerEquipment();
            slots.weapon = "bow";
            DBHelper.AddNewItem(slots);
        });
        string before = Json.Write(State);
        var queued = Queued();

        KillAndStart();

        Assert.Equal(gold - 120, Data.gold);
        Assert.Equal(before, Json.Write(State));
        Assert.Equal("Guest", DBHelper.GetPlayer()?.username);
        Assert.Equal([1, 5], DBHelper.GetListUnlockedHero().Select(hero => hero.m_Level));
        Assert.Equal("""[{"name_code":"Crossbow","level":3,"rarity":2}]""", DBHelper.GetPlayerEquipData().weapons);
        Assert.NotNull(DBHelper.GetPetModelByUid("pet"));
        Assert.Contains(TaskConstant.TASK_ADD_PLAYER_PET_ITEM, queued);
        Assert.Equal(queued, Queued());
    }
}
