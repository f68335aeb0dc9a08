using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Tests;

/// <summary>Long runs of all the operations that make a hero stronger, in any order and with checks that have gone stale.</summary>
public sealed class GrowthRunTests : SyncTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AfterEachStepTheBooksAreRightAndAtTheEndAFreshFolderGetsTheSame(int seed)
    {
        App.MakeRepeatable(seed);
        Game.level = 30;
        GameUtils.CalcPowerHero();
        Action previous = Find;
        for (int count = 0; count < 300; count++)
        {
            var step = count % 30 == 0 ? Find : Dice.Range(0, 5) == 0 ? previous : AnyStep();
            step();
            previous = step;
            CheckTheBooks();
        }

        Drain();
        var before = Belongings();
        string token = File.ReadAllText(TokenFile);
        MoveToDevice("second");
        File.WriteAllText(TokenFile, token);
        Start();
        Assert.Equal(before, Belongings());
    }

    static string[] Belongings() =>
    [
        Describe(DBHelper.GetList<DBPlayerEquipmentItem>()), Describe(DBHelper.GetList<DBPlayerAlchemyStoneItem>()),
        Describe(DBHelper.GetListPlayerHeros()), Describe(DBHelper.GetList<DBPlayerUpgrade>()), Json.Write(DBHelper.GetPlayerEquipment()),
        Json.Write(Game.data.material), $"{Game.gold} {Game.total_power} {Game.data.rune} {UserData.GetUpgradeNumber()}",
    ];

    static void Find() => OfflineLogic.Grant(new OfferData
    {
        gold = 20_000,
        rune = 2,
        hero_material = 20,
        material = { [OfflineLogic.AnyOne] = 60 },
        equipments = [.. Enumerable.Range(0, 12).Select(_ => new EquipmentItem { rarity = Dice.Range(0, 6), level = 1 })],
        alchemy_stones = [.. Enumerable.Range(0, 8).Select(_ => new AlchemyStoneItem { rarity = 0 })],
    }, "test");

    // What a step acts on is read when it is made, so that doing it again is a second click on a stale page.
    static Action AnyStep()
    {
        var piece = Dice.Pick(DBHelper.GetListPlayerEquipmentItems());
        var stone = Dice.Pick(DBHelper.GetListPlayerAlchemyItems());
        var hero = Some(DBHelper.GetCurrentHero());
        var price = EquipmentUtils.GetUpgradeValue(piece);
        var level = OfflineLogic.CheckLevelUpStatus(hero);
        var talent = OfflineLogic.CheckUpgradeStatus();
        var socket = (AlchemySlotType)(stone.type * 3 + Dice.Range(0, 3));
        List<Action> steps =
        [
            () => APIHelper.DoEquip(piece), () => APIHelper.DoEquip(piece), () => APIHelper.DoUnEquip(piece),
            () => APIHelper.DoEquip(stone, socket), () => APIHelper.DoUnEquip(stone),
            () => APIHelper.DoUpgradeEquipment(price, piece), () => APIHelper.DoUpgradeMaxEquipment(price, piece),
            () => APIHelper.DoScrap(piece), () => APIHelper.DoLevelDown(piece), () => APIHelper.DoDowngrade(piece),
            () => APIHelper.DoFuseAll(), () => APIHelper.DoFuseAlchemyAll(),
            () => OfflineLogic.LevelUp(level, hero), () => OfflineLogic.DoUpgrade(talent),
        ];
        return Dice.Pick(steps);
    }

    static void CheckTheBooks()
    {
        var worn = Enum.GetValues<EquipmentSlot>().Select(DBHelper.GetPlayerEquipment().GetItem).Where(uid => uid != "").ToList();
        Assert.Distinct(worn);
        Assert.All(worn, uid => Assert.NotNull((PlayerRow?)DBHelper.GetDBPlayerEquipmentFromDB(uid) ?? DBHelper.GetDBPlayerAlchemyFromDB(uid)));
        Assert.All([Game.gold, Game.ruby, Game.data.rune, Game.data.hero_material, .. Game.data.material.Values], held => Assert.True(held >= 0));
        Assert.Equal(GameUtils.CalcHeroPower(Some(DBHelper.GetCurrentHero()).CalcStats()), Game.total_power);
    }
}
